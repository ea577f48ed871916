namespace Screens.Versus;

public static class Departure
{
    extension(IScreen screen)
    {
        /// <summary>Leaves for a battle.</summary>
        public void Begin(NextBattle battle)
        {
            var handover = screen.Session.Handover;
            (handover.Battle, handover.BattleResult) = (battle, Config.BattleResult.LOSE); // until the battle says otherwise
            screen.ChangeScene(SceneName.BATTLE, showLoading: true);
        }
    }
}
