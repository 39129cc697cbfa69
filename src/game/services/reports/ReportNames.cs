namespace Zanth.Common;

/// <summary>What a report to the server is about: the names go over the line.</summary>
public enum ReportEvent { OpenPanel, ClosePanel, CommonBtnClick }

/// <summary>What a reported value is. The unknown one is sent as an empty text.</summary>
public enum ReportKey { unkown, type, value, timestamp, name, state, timeCount, json }
