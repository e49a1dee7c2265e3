namespace Skeinvale;

public sealed partial class LivingRoomScene
{
    /// <summary>Who spends the evening here.</summary>
    static void AddNeighbours(Stage room)
    {
        var stage = room.Part("neighbours");
        stage.Add(Neighbours.Rudara(), "Rudara", new(-108, 52.3f, -98), turn: 80);         // on her tower
        stage.Add(Neighbours.Ruruv(), "Ruruv", new(-101, 20.8f, -53), turn: 44);           // in the armchair, out of the fire's reach
        stage.Add(Neighbours.Diro(), "Diro", new(29, Upper, 84), turn: 200);               // before his small sea
        stage.Add(Neighbours.Darling(), "Darling", new(62, 20, -69), turn: 10);
        stage.Add(Neighbours.Honey(), "Honey", new(66.2f, 20, -69), turn: -10);
    }
}
