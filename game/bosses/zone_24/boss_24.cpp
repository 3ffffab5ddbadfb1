#include "game/bosses/zone_24/boss_24.h"

#include <algorithm>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/audio/sound_source.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/time/tween.h"
#include "game/bosses/zone_24/boss_24_skill_wheel.h"
#include "game/bosses/zone_24/boss_24_wheel_skills.h"
#include "game/core/utils/random_picks.h"
#include "game/units/set_pieces/gate_warning.h"

namespace ZD {

static const engine::Registered<Boss24> registered;

void Boss24SkillConfig::Fields(engine::FieldList& f) { f("Name", Name)("SkillId", SkillId)("rate", rate); }

void WheelConfig::Fields(engine::FieldList& f) { f("listConfig", listConfig); }

int WheelConfig::Pick() const {
  engine::Map<int, float> wheelRate;
  for (const Boss24SkillConfig& sector : listConfig) wheelRate.Set(sector.SkillId, sector.rate);
  return Utils::GetRandomByPercent(wheelRate);
}

void Boss24::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f.Required("wheelPrefabs", wheelPrefabs).Required("wheelSpawn", wheelSpawn).Required("configWheels", configWheels);
  f.Required("clownAttackSkills", clownAttackSkills).Required("rainbowAttackSkills", rainbowAttackSkills);
  f.Required("SkillGun", SkillGun).Required("SkillRoket", SkillRoket).Required("SkillZombie", SkillZombie);
  f.Required("phase2ClownCollider", phase2ClownCollider).Required("phase3Collider", phase3Collider);
  f.Required("phase2HPPart", phase2HPPart).Required("Anim", Anim)("ListSkillZombie", ListSkillZombie);
  f("AnimationCurve", AnimationCurve)("AudioClip", AudioClip)("DebugSkill", DebugSkill)("debugSkillId", debugSkillId);
  f("AddWheelToSence", &Boss24::AddWheelToSence)("PlaySoundFX", &Boss24::PlaySoundFX);
  f("DeactiveClow", &Boss24::DeactiveClow);
}

void Boss24::OnStarted() {
  BossFrame::OnStarted();
  posStart = transform.Position();
  posStartHPPart2 = phase2HPPart->transform.Position();
}

void Boss24::AddWheelToSence() {
  if (wheel) return;
  wheel = object.world.Copy(wheelPrefabs->object, wheelSpawn.Get()).Need<Boss24SkillWheel>();
  const bool isEntrance = GateWarning::Instance && GateWarning::Instance->IsWarning();
  if (isEntrance) wheel->RollWheel(0, {});
}

void Boss24::RollWheel(int id, std::function<void()> callback) {
  AddWheelToSence();
  wheel->RollWheel(id, std::move(callback));
}

void Boss24::PlaySoundFX() {
  AudioClip->loop = true;
  AudioClip->SetVolume(0.3f);
  AudioClip->Play();
  engine::Vary(this, 0.3f, 1, 3, [this](float volume) { AudioClip->SetVolume(volume); }).Ease(engine::EEase::Linear);
}

// --- Attacks

std::vector<int> Boss24::PossibleAttacks() const {
  std::vector<int> groups;
  if (currentPhase == 2 && clownActive) return {SHOW, clownAttackSkills.at(0), clownAttackSkills.at(1)};
  for (const Boss24SkillConfig& sector : configWheels.at(currentPhase - 1).listConfig)
    if (sector.SkillId != RAINBOW) groups.push_back(sector.SkillId);
  return groups;
}

engine::Routine Boss24::IEAttack(int level) {
  if (currentPhase == 3) co_await engine::Until([this] { return !clownRun || cloweAttackDone; });
  if (level < 0)
    SelectSkill();
  else
    AttackIndex = level;
  isRainBow = AttackIndex == RAINBOW;
  if (AttackIndex == SHOW || std::ranges::count(clownAttackSkills, AttackIndex) > 0) {
    co_await PlayClownAct(AttackIndex);
  } else {
    co_await Spin();
    co_await PlayWheelAttack();
  }
  attackDone = false;
  if (currentPhase != 2) co_return;
  if (phase2WheelAction > 1) ActiveClown(false);
  if (clownRun) DeactiveClow();
}

void Boss24::SelectSkill() {
  if (DebugSkill) {
    AttackIndex = debugSkillId;
  } else if (currentPhase == 2 && clownActive) {
    AttackIndex = NextClownAct();
    ++phase2ClownAction;
  } else {
    AttackIndex = configWheels.at(currentPhase - 1).Pick();
    if (currentPhase == 2) ++phase2WheelAction;
  }
  lastIndex = AttackIndex;
}

int Boss24::NextClownAct() {
  if (std::exchange(ClowShow, false)) return SHOW;
  if (std::ranges::count(clownAttackSkills, lastIndex) == 0) return clownAttackSkills.at(0);
  if (phase2ClownAction < engine::RandomInt(1, 3)) return lastIndex;
  clownRun = lastIndex == clownAttackSkills.at(1);
  return clownAttackSkills[1];
}

// Two sectors are jackpots: several skills start together, and the audience says when they are over.
static bool IsJackpot(int group) { return group == 0 || group == 4; }

engine::Routine Boss24::Spin() {
  isSpinning = true;
  RollWheel(AttackIndex, [this, life = engine::Ref<Boss24>(this)] {
    if (!life) return;
    isSpinning = false;
    wheel->BingGo = IsJackpot(AttackIndex) && !HasFallen();
  });
  co_await engine::Until([this] { return !isSpinning; });
}

engine::Routine Boss24::PlayWheelAttack() {
  const bool rainbow = IsJackpot(AttackIndex);
  SetRainbow(rainbow);
  wheelAttackDone = 0;
  for (const int group : isRainBow ? rainbowAttackSkills : std::vector{AttackIndex}) Attackers.at(group).Attack();
  co_await engine::Until([this, rainbow] { return rainbow ? SkillZombie->skillGun : WheelAttackDone(); });
  SetRainbow(false);
}

void Boss24::SetRainbow(bool on) { SkillGun->rainbow = SkillRoket->rainbow = SkillZombie->rainbow = on; }

engine::Routine Boss24::PlayClownAct(int group) {
  cloweAttackDone = false;
  Attackers.at(group).Attack();
  co_await engine::Until([this] { return cloweAttackDone; });
}

// --- The clown

void Boss24::OnGroupFell(int count) {
  if (count == 1) GoPhase2();
  if (count == 2) Run(GoPhase3());
}

void Boss24::GoPhase2() {
  Stop();
  currentPhase = 2;
  phase2ClownCollider->SetEnabled(true);
  ClowShow = true;
  ActiveClown(true);
}

void Boss24::ActiveClown(bool phase2) {
  clownActive = true;
  phase2ClownAction = phase2WheelAction = 0;
  phase2HPPart->SetParent(&object);
  phase2HPPart->transform.SetLocalPosition({});
  if (wheel) wheel->TurnOffLight(phase2);
}

engine::Routine Boss24::IEDeactiveClow() {
  phase2HPPart->SetParent(wheelSpawn->Parent());
  phase2HPPart->transform.SetPosition(posStartHPPart2);
  clownRun = clownActive = false;
  Anim->Trigger("Jump");
  co_await engine::Seconds(0.6f);
  engine::JumpTo(transform, posStart, 20, 2).Ease(AnimationCurve);
  co_await engine::Seconds(2);
  Anim->Trigger("Idle");
  Anim->Trigger("Dj");
  ClowShow = true;
}

engine::Routine Boss24::GoPhase3() {
  currentPhase = 3;
  phase3Collider->SetEnabled(true);
  co_await engine::Until([this] { return cloweAttackDone; });
  clownActive = clownRun = false;
  co_await IEWheelAttackPhase3();
}

engine::Routine Boss24::IEWheelAttackPhase3() {
  for (int lastId = 0;;) {
    co_await engine::Seconds(2);
    if (std::exchange(ClowShow, false)) {
      co_await PlayClownAct(SHOW);
      continue;
    }
    std::vector<int> others = clownAttackSkills;
    std::erase(others, lastId);
    if (!others.empty()) lastId = Utils::Random(others);
    co_await PlayClownAct(lastId);
  }
}

// --- His end

engine::Routine Boss24::Dying() {
  phaseFinaly = true;
  engine::KillTweens(object);
  Anim->Play("Beaten");
  SkillZombie->Play();
  PlayBursts();
  if (wheel) wheel->TurnOffLight(false);
  co_return;
}

void Boss24::ReallyDie() {
  BlowUp();
  BossFrame::ReallyDie();
  for (const auto& skill : ListSkillZombie) skill->KillZombies();
}

}  // namespace ZD
