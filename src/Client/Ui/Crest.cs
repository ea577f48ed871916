namespace Ui;

/// <summary>Turns for as long as something is on its way.</summary>
public sealed class Crest() : Sprite("loading")
{
    private const float Speed = 90;

    protected override void Entered()
    {
        base.Entered();
        this.EachFrame(nameof(Crest), seconds =>
        {
            Rotation = (Rotation + Speed * seconds) % 360;
            return true;
        });
    }
}
