#include "engine/time/clock.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

// A part with several guns. It begins with the first, and takes up another whenever it has rested.
class GunRack : public CommonWeaponSkill {
 public:
  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override {
    if (!guns.empty()) Weapons = guns;
    CommonWeaponSkill::Init(stats, multiplier);
    guns = Weapons;
    Hold(inHand);
  }
  void Warning(bool show) override {
    if (show) Choose();
    CommonWeaponSkill::Warning(show);
  }
  void Play() override {
    Choose();
    CommonWeaponSkill::Play();
  }
  void Fields(engine::FieldList& f) override {
    CommonWeaponSkill::Fields(f);
    f("rest", rest);
  }

 private:
  void Choose() {
    const double now = engine::GameTime();
    if (lastUsed > 0 && now - lastUsed > rest) Hold(Utils::AnotherIndex(inHand, static_cast<int>(guns.size())));
    lastUsed = now;
  }
  void Hold(int gun) {
    inHand = gun;
    Weapons = {guns.at(gun)};
  }

  float rest = 2;  // longer than it ever waits between two volleys
  std::vector<engine::Ref<Weapon>> guns;
  int inHand = 0;
  double lastUsed = 0;
};

static const engine::Registered<GunRack> registered;

}  // namespace ZD
