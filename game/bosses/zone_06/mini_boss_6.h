// A bomber who lives under the field. Before each group of attacks he comes up out of another hole; he throws volleys
// that leave fires, one big bomb that becomes a ring of fires, and a signal that calls a plane.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/boss_frame.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

class AOEBomb;
class BombX;
class DamageOverTimeEffect;

class MiniBoss6 : public BossFrame {
 public:
  // Ring and volley, air strike and volley, ring and air strike, a volley alone.
  static constexpr int ATTACK_COMBO_1 = 0, ATTACK_COMBO_2 = 1, ATTACK_COMBO_3 = 2, ATTACK_COMBO_4 = 3;

  engine::Ref<engine::Animator> Anim;  // slides up and down in the bot
  engine::Ref<engine::Object> Bot, Throw_Front_Position, Throw_Back_Position;
  engine::Ref<BossPart> BotBody;
  engine::Ref<engine::Object> HolePrefab, FxDiePrefab;
  engine::Asset<engine::Sound> SfxDieClip;
  float AttackGroupDelay = 3;

  // His holes: his own place, and others out of a grid around it.
  int NumPositions = 9;
  std::vector<engine::Vec2> Positions;  // from him; made of the next four unless said
  int X = 5, Y = 5;
  float CellSize = 1;
  engine::Vec2 Offset;
  std::vector<engine::Vec2> LevelPositions;  // in the world

  // Damages are multiplied by the battle's.
  std::vector<engine::Ref<DamageOverTimeEffect>> FireEffectPrefabs;  // the first burns
  float FireDamage = 15;
  engine::Ref<engine::Object> landingMark;  // of a thrown bomb

  engine::Ref<AOEBomb> Attack0_BombPrefab;
  int Attack0_Num = 5;
  float Attack0_BombSpeed = 5, Attack0_Rate = 1, Attack0_RandomRadius = 0.5f, Attack0_BombDamage = 30;

  engine::Ref<AOEBomb> Attack1_BombPrefab;
  engine::Ref<engine::Object> Attack1_BombFragmentPrefab;
  int Attack1_StepAngle = 45;
  float Attack1_BombSpeed = 5, Attack1_Fire_Radius = 1, Attack1_DeltaStepAngle = 10, Attack1_BombDamage = 30;

  engine::Ref<BombX> Attack2_BombPrefab;
  engine::Ref<engine::Object> planePrefab, Attack2_PingMachinePrefab;
  engine::Ref<engine::Object> Attack2_WarningSignPrefab;  // also points to him from the screen's edge
  int Attack_2_BombTurns = 3;
  float Attack_2_PlaneMoveSpeed = 4, Attack_2_BombMoveSpeed = 4, Attack2_BombDamage = 100;
  float Attack_2_Height = 6;  // each bomb falls so much further than the one before

  void CreatePositions();
  void GenLevelPositions();
  void FindAttackIndex();
  std::vector<int> PossibleAttacks() const override;

  void Init() override;
  void GoActive(float delay = 0) override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  engine::Routine IEAttack(int level) override;
  engine::Routine Dying() override;

 private:
  // In his holes (mini_boss_6.cpp)
  engine::Routine DigHoles();
  engine::Routine Enter(float delay);
  engine::Routine GoToNewPosition();
  void ComeUpAt(int hole);
  void Show();
  void Hide();
  void CreateIndicator();
  engine::Vec2 TargetPlace() const;  // his own without a target
  bool IsTargetBehind() const { return TargetPlace().y > Bot->transform.Position().y; }

  // His bombs (mini_boss_6_bombs.cpp)
  struct Throw {
    engine::Ref<AOEBomb> prefab;
    float damage, rotateSpeed, speed;
    engine::Vec2 toPos;
    void (MiniBoss6::*OnBombDie)(engine::Vec2 place);
  };
  engine::Routine ThrowBomb(Throw what);
  engine::Routine Volley();
  engine::Routine FireRing();
  void LightFire(engine::Vec2 place);
  void BurstIntoRing(engine::Vec2 place);
  engine::Routine GenerateFires(engine::Vec2 centre);
  void CreateFire(engine::Vec2 from, engine::Vec2 to);
  engine::Routine AirStrike();
  engine::Routine ThrowPingMachine();
  engine::Routine LoadPingMachine(engine::LifeRef<engine::Object> pingMachine);
  engine::Routine CallBombDropper();
  void DropBomb(engine::Vec2 start, float height);

  int lastPositionIndex = -1;
  engine::RoutineHandle entrance;
  engine::Tween slide;
  Mark botIndicator;
  bool hasEntered = false, wasOnScreen = false;
  engine::LifeRef<engine::Object> bomber;
  std::vector<Mark> pingMachines;  // they stay as long as he does
};

}  // namespace ZD
