namespace Skeinvale;

/// <summary>The cars on the track. The numbers are saved.</summary>
public enum ToyCarType { Ambulance, FireTruck, GarbageTruck, Police, RaceFuture, Sedan, Suv, Tractor, Truck }
