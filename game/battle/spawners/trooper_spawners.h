// Enemies from the air. A trooper can be shot while he falls; where he lands, what he carries takes his place.
#pragma once

#include <vector>

#include "game/battle/spawners/base_spawner.h"

namespace ZD {

class ParaTrooper;

class TrooperSpawner : public BaseSpawner {
 public:
  // One group of troopers. Each ends the spawner by itself, or begins anew if that loops.
  struct ParaTrooperUnitData {
    engine::Ref<ParaTrooper> Template;
    int Num = 3;
    float Delay = 1, Interval = 3;  // before the group; between two of it
    engine::Vec3 Scale{1, 1, 1};
    float Rotation = 0;
    void Fields(engine::FieldList& f);
  };
  using Group = ParaTrooperUnitData;

  std::vector<Group> Units;
  float Height = 3;                         // of their fall
  engine::Box PatrolBox{{-2, -2}, {2, 2}};  // in the world
  float HoldRegionRadius = 10;

  int TotalUnit() const override { return Planned(Units, &Group::Template, &Group::Num); }
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine SpawnPlane(Group group);
  virtual engine::Routine Approach();                               // until the first may jump
  virtual engine::Vec3 LandingPoint(int number, int of) const = 0;  // of a group's troopers
  virtual engine::Vec3 Fall() const { return {0, Height}; }         // from where, seen from that point
  virtual bool DropsThings() const { return true; }                 // obstacles and bombs
  virtual void OnLanded(Enemy& /*enemy*/) {}

 private:
  void Spawn(const Group& group, int number);
  void Land(ParaTrooper& trooper);
};

// For each group a plane crosses the drop zone, from any point of a box.
class ParaTrooperSpawner : public TrooperSpawner {
 public:
  engine::Ref<engine::Object> planeTemplate;
  float PlaneSpeed = 1;
  engine::Box StartRandomBox{{-2, -2}, {2, 2}}, DropRectangle{{-1, -1}, {1, 1}};  // around the spawner
  int Columns = 0;  // they land in a block as large as the rectangle; else anywhere in it

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine SpawnRun() override;
  engine::Routine Approach() override;
  engine::Vec3 LandingPoint(int number, int of) const override;
  virtual engine::Vec2 PlaneStart() const;  // around the spawner
};

// Plane and troopers come in along one line.
class ParaTrooperSpawnerv2 : public ParaTrooperSpawner {
 public:
  engine::Vec2 TroopsSliding{0, 3};
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Vec2 PlaneStart() const override { return DropRectangle.Center() + TroopsSliding; }
  engine::Vec3 Fall() const override { return TroopsSliding; }
  bool DropsThings() const override { return false; }
};

// They land on something high, and are drawn there.
class ParaTrooperSpawnerV3 : public ParaTrooperSpawnerv2 {
 public:
  engine::Ref<engine::SortingGroup> sortingGroup;
  bool UseSortingOrderController = false;
  void Fields(engine::FieldList& f) override;

 protected:
  void OnLanded(Enemy& enemy) override;
};

// It is the plane itself: group after group jumps wherever it is.
class AirplaneSpawner : public TrooperSpawner {
 protected:
  engine::Routine SpawnRun() override;
  engine::Vec3 LandingPoint(int /*number*/, int /*of*/) const override {
    return engine::Vec2(transform.Position() - Fall());
  }
};

}  // namespace ZD
