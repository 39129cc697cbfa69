using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Signs in, switches and saves through the real panels.</summary>
static class AccountPlay
{
    public const string SaveRoute = "/v2/data/asynccloud",
        Passphrase = "seven red trucks";

    public static UserModel User => Model<UserModel>();
    public static int Steps => Career.Query.GetAllTruckCompleteStepCount();

    /// <summary>Gives the player a first vehicle with some steps done, and wrenches.</summary>
    public static void Progress(int steps, int wrenches)
    {
        Career.BeginTickedOff(truckId: 1, steps);
        Career.Commands.ClearTruckNeedEnterCommand(1);
        Career.Wrenches = wrenches;
    }

    /// <summary>The progress without the times at which this computer looked at the clock or restored a copy.</summary>
    public static string Comparable(CloudCopy copy)
    {
        var data = copy.Data.Clone();
        data.LastSyncDataPoint = data.LastCheckedDateUTCTS = 0;
        return $"{copy.RefitSteps} {copy.Level} {data}";
    }

    public static string LocalCopy => Comparable(SynchroniesController.BuildCopy());

    extension(FeatureGame game)
    {
        public CloudCopy LastSentCopy => CloudCopy.Parse(game.Network.Sent(SaveRoute)[^1].Fields["clientdata"]!);

        /// <summary>Another computer of the player has bought gems and saved.</summary>
        public void BuyElsewhere(int gems)
        {
            var copy = CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save")[0]);
            copy.Data.Gem = gems;
            game.SaveElsewhere(copy);
        }

        /// <summary>Another computer of the player saves this copy, on which he has played since.</summary>
        public void SaveElsewhere(CloudCopy copy)
        {
            var elsewhere = game.Server.Player("second");
            (elsewhere.UserId, elsewhere.Session) = ($"{User.Userid.Value}", User.Sessionid.Value);
            string seen = CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save")[0]).Digest;
            var reply = FeatureGame.Await(() =>
                elsewhere.Post(SaveRoute, ("clientdata", copy.ToJson().ToJsonString()), ("seencopy", seen), ("deviceinfo", "{}"))
            );
            Assert.Equal((0, 0), ((int)reply["code"]!, (int)reply["cover"]!));
        }

        public void Save()
        {
            SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Loading);
            game.RunUntil(static () => !SynchroniesController.Instance.IsSynchronizing);
        }

        public void TapSetting(string row)
        {
            if (!Shows("MainSettingPanel"))
                game.Tap("TruckMainPanel/btn_onlySetting");
            game.RunUntilReady("MainSettingPanel/btn_rules");
            game.Run(.5f);
            var list = Find("MainSettingPanel/view");
            game.Hand.Wheel(new(list.Transform.Position.X, list.Transform.Position.Y), lines: -100);
            game.Run(1);
            game.Tap("MainSettingPanel/" + row);
        }

        /// <summary>Fills in the sign-in panel, which is open or about to open, and submits it.</summary>
        public void EnterIdentity(string name, bool isNew, string passphrase = Passphrase)
        {
            game.Tap(isNew ? "IdentitySignInPanel/tab_new" : "IdentitySignInPanel/tab_known");
            game.Tap("IdentitySignInPanel/input_name");
            foreach (string text in isNew ? [name, passphrase, passphrase] : new[] { name, passphrase })
            {
                game.Hand.Key(Key.A, control: true);
                game.Hand.Type(text);
                game.Hand.Key(Key.Tab);
            }
            game.Tap("IdentitySignInPanel/btn_submit");
        }

        /// <summary>The test network ignores the scheme, and the game sends a passphrase only over HTTPS.</summary>
        public void UseHttps() => WebProxy.InstanceZanth.rootUrl = ServerDef_Zanth.GetServerHost().Replace("http:", "https:");

        public void Bind(string name)
        {
            game.UseHttps();
            game.TapSetting("ctnSaveProgress");
            game.EnterIdentity(name, isNew: true);
            game.Tap("AccountSignInSuccessPanel/btn_yes");
            game.RunUntilGone("AccountSignInSuccessPanel");
            game.RunUntil(static () => !SynchroniesController.Instance.IsSynchronizing);
        }

        /// <summary>Signs in to another account and says yes to the question.</summary>
        public void BeginSwitch(string name, bool isNew = false)
        {
            game.UseHttps();
            game.TapSetting(User.IsLastLoginWithSdk() ? "ctnSwitchAccount" : "ctnSaveProgress");
            game.EnterIdentity(name, isNew);
            game.Tap("AccountSwitchPanel/btn_yes");
        }

        /// <summary>Goes on on a new computer and signs in there.</summary>
        /// <param name="guest">The progress that the computer has before.</param>
        public void SignInOn(string computer, string name, Action guest)
        {
            game.MoveTo(computer, guest);
            game.BeginSwitch(name);
            game.RunThroughRestart();
        }

        public void RunThroughRestart()
        {
            game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureRestartLoad);
            // The gift chain would greet the other account's player.
            Zanth.Cargo.CargoModelController.Instance.SetCargoIsAutoOpen(true);
            game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureTruckEnter && Shows("TruckMainPanel"));
            game.RunUntilGone("RollerDoorPanel/root");
        }
    }
}
