/// <summary>This controller answers no request yet.</summary>
public sealed class WebShareController : ServerController;
