// An open field with a vehicle that enemies find, reach and hurt: for tests.
#pragma once

#include "engine/ai/path_agent.h"
#include "engine/ai/path_grid.h"
#include "engine/core/test_complaints.h"
#include "engine/core/world.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/core/pool/object_pooler.h"
#include "game/core/utils/constant.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

struct TestField {
  engine::World world;
  GameUnit& vehicle = world.Create("Vehicle").Add<GameUnit>();

  explicit TestField(float hp) {
    engine::SeedRandom(1);
    world.Create("Pool").Add<ObjectPooler>();
    world.Part<engine::PathGrid>().ScanAll({.area = {{-4, -4}, {4, 8}}, .blocking = engine::LayerMask{"OBSTACLE"}});
    vehicle.object.SetLayer(engine::LayerNumber("PLAYER"));
    vehicle.object.SetTag(Constant::TAG_PLAYER);
    vehicle.object.Add<engine::CircleCollider>();
    vehicle.object.Add<engine::Body>();
    vehicle.object.Add<engine::PathAgent>();  // so that it doesn't slide on when it is bumped into
    vehicle.TakeDamageByEnemyBullet = true;
    vehicle.SetHP(hp);
    vehicle.SetCurrentHp(hp);
    BattleTargets::Current().Vehicle = vehicle;
  }
};

}  // namespace ZD
