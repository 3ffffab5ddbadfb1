#include "engine/time/clock.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

// A part with several guns. It begins with the first, and takes up another whenever it has rested: the next one with
// `inOrder`, so that parts with equal racks fire the same in each attack. With `turn` it plays on by itself, each gun
// for so many seconds.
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
    if (turn > 0 && playing.IsDone()) playing = Run(PlayOn());
  }
  void Stop() override {
    playing.Stop();
    CommonWeaponSkill::Stop();
  }
  void Fields(engine::FieldList& f) override {
    CommonWeaponSkill::Fields(f);
    f("rest", rest)("turn", turn)("inOrder", inOrder);
  }

 private:
  void Choose() {
    const double now = engine::GameTime();
    if (lastUsed > 0 && now - lastUsed > rest) Hold(Next());
    lastUsed = now;
  }
  engine::Routine PlayOn() {
    for (;;) {
      co_await engine::Seconds(turn);
      CommonWeaponSkill::Stop();
      Hold(Next());
      CommonWeaponSkill::Play();
    }
  }
  int Next() const {
    const int count = static_cast<int>(guns.size());
    return inOrder ? (inHand + 1) % count : Utils::AnotherIndex(inHand, count);
  }
  void Hold(int gun) {
    inHand = gun;
    Weapons = {guns.at(gun)};
  }

  float rest = 2;  // longer than it ever waits between two volleys
  float turn = 0;
  bool inOrder = false;
  std::vector<engine::Ref<Weapon>> guns;
  int inHand = 0;
  double lastUsed = 0;
  engine::RoutineHandle playing;
};

static const engine::Registered<GunRack> registered;

}  // namespace ZD
