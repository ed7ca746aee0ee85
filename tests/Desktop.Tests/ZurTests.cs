namespace Pivran.Desktop.Tests;

public sealed class ZurTests
{
    const string Steps = "step 1,buoc chan,step 2,buoc chan";

    static readonly string[] Cast = ["zur", "casie", "ellise", "fin", "pip"];

    [Theory]
    [InlineData("1.1.In,2.1.Idle,1.1.in,1.2.idle,1.3.out", "")]
    [InlineData("move,idle,happy,see,end,jump,jumpIn,animIntro,correct,wrong,blink", "")]
    [InlineData("idleToRun,stop,rotate", "")]
    [InlineData("run,Zur run,Zur scary,Zur scary to normal,zurRunLoop,moveAttack", Steps)]
    [InlineData("tap1", "child laugh giggle cartoon 4")]
    [InlineData("tap2", "Child Saying Wow 2 3")]
    [InlineData("flyIn", "Oh,magic portal 2")]
    [InlineData("flying", "magic portal 1")]
    [InlineData("flyOut", "magic portal 1,OW")]
    [InlineData("talk,listen,startPractice,practiceIdle,endPractice,pronounce", "")]
    [InlineData("runIdle,idleRun,meetMonsterIdle,scareIdle,scare1,scare2", "")]
    [InlineData("attack,attack1,attack2", "attack")]
    [InlineData("attack3", "attack 3")]
    [InlineData("meetMonster", "luom")]
    [InlineData("anMung", "wohooooo")]
    [InlineData("die1,die4", "die")]
    [InlineData("die2", "die 1")]
    [InlineData("die3", "die 2")]
    [InlineData("stopIntro,haoHuc,moving,outro", "")]
    [InlineData("correct1A,correct1B,correct1C,correct2A,correct2B,correct2C,correct3A,correct3B,correct3C", "")]
    [InlineData("attackEnd2,attackEnd3,end2,end3", "")]
    [InlineData("intro", "Foot step 01A,Foot step 01B,Foot step 01A,Foot step 01B,Foot step 01A")]
    [InlineData("left,leftCorrect,leftFail,right,rightCorrect,rightFail", "")]
    [InlineData("castMagic,correctToIdle,castSuperMagic", "")]
    [InlineData("yeah,idleToWaterSpray,waterSpray,waterSprayToIdle", "")]
    [InlineData("Zur jump ver2,Zur fall,firstTurn,secondTurn,secondTurn2", "")]
    [InlineData("zurDefault,zurSad,zurstop,zurSmash,zurWave,zurHappy", "")]
    [InlineData("zurWowLeft,zurWowRight,zurWowRightLoop,zurCongratulations", "")]
    public void Zur_and_his_friends_raise_each_movements_events_and_end_it_with_empty_paws(string movements, string events)
    {
        using var stage = new Stage();
        foreach (var name in Cast)
        {
            var data = stage.Await(Catalogue.LoadAsync<SkeletonData>(name));
            var actor = new SceneObject(name).Add(new SkeletonGraphic { Data = data });
            var raised = new List<string>();
            actor.State.Event += (_, happening) => raised.Add(happening.Name);

            foreach (var movement in movements.Split(','))
            {
                Assert.True(actor.HasAnimation(movement), $"{name} lacks '{movement}'.");
                raised.Clear();

                actor.Play(movement);
                actor.Queue("idle", loop: true);
                stage.Advance(actor.DurationOf(movement) + 0.3f);

                Assert.Equal((name, movement, events), (name, movement, string.Join(',', raised)));
                Assert.All(["tool", "hat", "plane", "propeller", "page1", "page2"],
                    prop => Assert.Null(actor.Skeleton.AttachmentOf(actor.Skeleton.FindBone(prop)!)));
            }
        }
        stage.ExpectNoErrors();
    }
}
