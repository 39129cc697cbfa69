// These global usings cover what nearly every feature needs: the application object, the services and server requests.
global using GameFramework.Runtime.Base;
global using GameFramework.Runtime.Base.Architecture;
global using GameFramework.Runtime.Base.Command;
global using GameFramework.Runtime.Base.Controller;
global using GameFramework.Runtime.Base.Event;
global using GameFramework.Runtime.Base.Model;
global using GameFramework.Runtime.Base.Query;
global using GameFramework.Runtime.Base.System;
global using GameFramework.Runtime.Base.UnRegister;
global using GameFramework.Runtime.Base.Utility;
global using Tovak.Common;
global using Tovak.Framework;
global using Zanth.Common.Event.TruckEvent;
global using Zanth.DesignPatterns.Singleton;
global using Zanth.Game.Net;
