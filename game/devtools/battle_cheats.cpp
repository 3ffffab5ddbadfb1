// What testers have in a battle: a panel that sets the vehicle's numbers, and overlays that show them.
#include <cmath>

#include "engine/core/application.h"
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "engine/ui/text_input.h"
#include "game/battle/gameplay_manager.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/core/game_manager.h"
#include "game/devtools/tester.h"
#include "game/shop/vip/vip_benefit.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// Null outside a battle, so a caller has to test it before touching the vehicle.
static BaseTank* Vehicle() {
  return GameplayManager::Instance ? GameplayManager::Instance->CurrenTank().Get() : nullptr;
}

// Each input is paired with a method that a button calls: ValueIn reads the number, and the method
// writes it to the vehicle. Only whole numbers can be set, since NumberIn gives an int.
class DeviceIngameTesterHack : public UIBase {
 public:
  void Fields(engine::FieldList& f) override {
    using P = DeviceIngameTesterHack;
    UIBase::Fields(f);
    f("inputSubmitDamage", inputSubmitDamage)("SubmitDamage", &P::SubmitDamage);
    f("inputSubmitHP", inputSubmitHP)("SubmitHp", &P::SubmitHp);
    f("inputSubmitAttackSpeed", inputSubmitAttackSpeed)("SubmitAttackSpeed", &P::SubmitAttackSpeed);
    f("inputSubmitMoveSpeed", inputSubmitMoveSpeed)("SubmitMoveSpeed", &P::SubmitMoveSpeed);
  }

 private:
  static std::optional<float> ValueIn(const engine::TextInput& input) {
    // The vehicle is tested before the text, so a value comes back only when there is a vehicle.
    // That is why the methods below use Vehicle() without a test of their own.
    const std::optional<int> number = Vehicle() ? NumberIn(input) : std::nullopt;
    if (!number) return {};
    return static_cast<float>(*number);
  }

  void SubmitDamage() {
    if (const auto value = ValueIn(*inputSubmitDamage)) Vehicle()->SetValueBaseDamage(*value);
  }
  void SubmitHp() {
    const auto value = ValueIn(*inputSubmitHP);
    if (!value || *value <= 0) return;
    // One number serves twice: typing 500 sets the maximum's count to 500 and then adds 500 to the
    // current hit points.
    Vehicle()->unitAttribute.MaxHp.SetValueCount(*value);
    Vehicle()->AddCurrentHp(*value);
  }
  void SubmitAttackSpeed() {
    const auto value = ValueIn(*inputSubmitAttackSpeed);
    // Zero and less are refused here and for hit points, while damage and move speed take any
    // number.
    if (value && *value > 0) Vehicle()->tankStats.AttackSpeed.SetValueCount(*value);
  }
  void SubmitMoveSpeed() {
    if (const auto value = ValueIn(*inputSubmitMoveSpeed)) Vehicle()->unitAttribute.MoveSpeed.SetValueCount(*value);
  }

  engine::Ref<engine::TextInput> inputSubmitDamage, inputSubmitHP, inputSubmitAttackSpeed, inputSubmitMoveSpeed;
};

void OpenCanvasCheatInGame() {
  // Does nothing for other players, or while the panel is already open.
  if (GameManager::IsTesterVarlok() && !FindOpen<DeviceIngameTesterHack>()) Open<DeviceIngameTesterHack>();
}

// Shows and hides an object by clicks. The object should start out hidden: isOn begins as false
// and isn't applied before the first click, which turns it to true.
class CheatInfo : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("Info", Info)("OnClick", &CheatInfo::OnClick); }

 private:
  void OnClick() { Info->SetActive(isOn = !isOn); }

  engine::Ref<engine::Object> Info;
  bool isOn = false;
};

// Writes the vehicle's present numbers into a label, anew on each frame and one to a line. While
// there is no vehicle the last text stays.
class UpdateCheatInfo : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("Info", Info); }

  void OnFrame() override {
    const BaseTank* tank = Vehicle();
    if (!tank) return;
    const TankStats& stats = tank->tankStats;
    const auto [skillAttack, cooldown] = CaptainSkill(stats);
    const std::pair<const char*, float> lines[] = {{"ATK: ", tank->unitAttribute.Damage.Value()},
                                                   {"MAX_HP: ", tank->HP()},
                                                   {"ATK_SPEED: ", stats.AttackSpeed.Value()},
                                                   {"CRIT_DMG: ", tank->bulletStats.CritDamageChance},
                                                   {"CRIT_RATE: ", tank->bulletStats.CritDamageRate.Value()},
                                                   {"EVASION: ", stats.Evasion.Value()},
                                                   {"REDUCE_DMG: ", stats.ReduceDamage.ValuePercent()},
                                                   {"REFLECT_DMG: ", stats.damageReflectUnit.ValuePercent()},
                                                   {"ATK_SKILL_CAPTAIN: ", skillAttack},
                                                   {"COOLDOWN_SKILL_CAPTAIN: ", cooldown}};
    std::string text;
    // Rounds to three decimals: 1.23456 becomes 1234.56, then 1235, and shows as 1.235. The factor
    // 1000.0 makes the sum a double, which keeps the digits of larger values better than a float.
    for (const auto& [label, value] : lines)
      text += label + engine::NumberText(std::round(value * 1000.0) / 1000) + "\n";
    Info->SetText(text);
  }

 private:
  // Its attack and its cooldown.
  static std::pair<float, float> CaptainSkill(const TankStats& stats) {
    const CaptainInventory& roster = CaptainInventory::Current();
    const InfoCaptain* captain = roster.GetInfoCaptain(roster.CurrentCaptain());
    // Without a current captain both lines show 0.
    if (!captain) return {0, 0};
    const SkillCaptainStats& skill = CaptainInventory::GetBaseSkillCaptain(captain->Base().eSkill);
    // The two cuts are shares of the cooldown and are added, not applied one after the other: 0.2
    // from the stats and 0.1 from VIP leave 0.7, so a cooldown of 10 becomes 7.
    const float shorter = stats.SkillCaptainCooldown() + VipBenefits::GetCoolDownSkillCaptainPercentBonus();
    // The attack goes by the level of the skill, not by that of the captain.
    return {skill.GetAtk(captain->LevelSkill), (1 - shorter) * skill.coolDown};
  }

  engine::Ref<engine::Label> Info;
};

// Takes the difference between two readings of the world's count of shown pictures and divides it
// by the real time between them. Its object needs a Label, which gets the result.
class FrameRateCounter : public engine::Component {
 public:
  // Starts a new count, so that pictures shown while this was disabled don't raise the first
  // result.
  void OnEnabled() override { Begin(); }
  void OnFrame() override {
    seconds += engine::RealDeltaTime();
    // Waits for at least half a second, so that the number is an average and can be read: 31
    // pictures in 0.52 seconds are 59.6, shown as 60 FPS.
    if (seconds < 0.5f) return;
    const auto pictures = static_cast<float>(Shown() - before);
    object.Need<engine::Label>().SetText(engine::NumberText(std::round(pictures / seconds)) + " FPS");
    Begin();
  }

 private:
  static int Shown() { return engine::World::Current().Part<engine::Pictures>().shown; }
  void Begin() {
    before = Shown();
    seconds = 0;
  }

  int before = 0;
  float seconds = 0;
};

// The opener is the function above, which brings its test for testers along.
static const RegisteredWindow<DeviceIngameTesterHack> registered{"Canvas_Cheat_In_Game",
                                                                 {.opener = OpenCanvasCheatInGame, .inBattle = true}};
static const engine::Registered<CheatInfo> registeredSwitch;
static const engine::Registered<UpdateCheatInfo> registeredInfo;
static const engine::Registered<FrameRateCounter> registeredCounter;

}  // namespace ZD
