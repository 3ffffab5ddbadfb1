// A winding engine. Its shells split, it hoists launchers whose rockets split too, and once it is badly hurt it sends
// miners up through tunnels, who run at the vehicle and burst.
#pragma once

#include "game/bosses/boss_frame.h"

namespace ZD {

class Rocket;
class SplittingBulletWeapon;
class Weapon;

class MiniBoss8 : public BossFrame {
 public:
  static constexpr int ATTACK_1 = 0, ATTACK_2 = 1, ATTACK_3 = 2;  // shells, a launcher, miners

  engine::Ref<engine::Animator> Anim;
  engine::Ref<BossPart> Body;
  float HpPercentForPhase2 = 0.5f;

  engine::Ref<SplittingBulletWeapon> Attack1_Weapon;
  float Attack1_Rate = 3;
  int Attack1_Loops = 3;

  std::vector<engine::Ref<engine::Object>> Attack2_Positions;
  engine::Ref<Enemy> Attack2_RocketLauncherPrefab;  // its first skill's first weapon fires rockets
  engine::Ref<Rocket> Attack2_RocketMiniPrefab;
  engine::Ref<engine::Object> Attack2_FxSplitRocketPrefab;
  float Attack2_RocketLauncherHp = 20000, Attack2_StartDelay = 3;
  int Attack2_MaxLauncher = 3;
  float Attack2_Rate = 10, Attack2_RocketTime = 2;  // seconds from a launch to the next, and to the split
  float Attack2_RocketDamage = 50, Attack2_RocketSpeed = 5;
  float Attack2_RocketMiniDamage = 35, Attack2_RocketMiniSpeed = 5, Attack2_RocketMiniFollowTime = 5;

  std::vector<engine::Ref<engine::Object>> Attack3_Positions;
  engine::Ref<Enemy> Attack3_MinerPrefab;
  engine::Ref<engine::Object> Attack3_TunnelPrefab;  // a sprite, with an animator that knows "Open" and "Go"
  float Attack3_MinerHp = 5000, Attack3_MinerMoveSpeed = 5, Attack3_MinerDamage = 100;
  float Attack3_TimeToExplode = 10, Attack3_MinerAttackRadius = 1, Attack3_SpawnMinerRate = 1;
  int Attack3_MinerNum = 3, Attack3_MaxMiners = 6;

  std::vector<int> PossibleAttacks() const override { return {ATTACK_1, ATTACK_2, ATTACK_3}; }
  int DrawAttack() const;
  void Init() override;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine IEAttack(int level) override;
  engine::Routine Dying() override;

 private:
  engine::Routine Shells();

  engine::Routine PlaceLauncher();
  int TakeLaunchPoint();
  engine::Routine RunLauncher(engine::Ref<Enemy> launcher);
  engine::Routine Split(engine::Ref<Weapon> weapon, engine::LifeRef<Rocket> rocket);
  void Attack2_LaunchMiniRocket(Weapon& weapon, const Rocket& big, engine::Vec3 place, float rotation);

  engine::Routine SendMiners();
  engine::Routine CloseTunnel(engine::LifeRef<engine::Object> tunnel, int point);
  void CreateMiner(engine::Vec3 place);

  std::vector<int> freeLaunchPoints, freeTunnelPoints;
  std::vector<engine::Ref<Enemy>> launchers;
  std::vector<engine::LifeRef<engine::Object>> tunnels;
  int lastLaunchSlot = -1, minerCount = 0;
  bool canPhase2 = false;
};

}  // namespace ZD
