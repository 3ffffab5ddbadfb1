// Floating numbers and pickups of the battle, by what they tell. It alone knows their templates.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/core/object.h"
#include "game/core/sole.h"

namespace ZD {

// Declarations are enough here, because these types appear in this header only as references, as
// Ref arguments or as plain parameters. Whoever uses the returned drops has to include their own
// headers.
class AnimationEffect;
class CoinDropBattle;
class DisplayTextBattle;
class MiscDropBattle;
enum class EItemEventGenerality;
struct DataItemMuseumElement;

// Other code asks for a text or a drop by its meaning and passes the place; which template serves
// it is decided in here.
class PoolManager : public engine::Component {
 public:
  // Set by OnCreated and cleared by OnDisabled, so check it before use, as TextImpactUnit::Show
  // does.
  static inline Sole<PoolManager> Instance;  // none outside of battles

  void ShowTextBattleEnemy(float value, bool isBuff, const engine::Vec3& position);
  void ShowTextImpactPlayer(float value, bool isBuff, const engine::Vec3& position);  // less than one point is silent
  void ShowTextCritDamage(float value, const engine::Vec3& position);
  void ShowTextDropCoin(int value, const engine::Vec3& position);
  void ShowTextSkill_FlameStrike(float value, const engine::Vec3& position);
  void ShowTextSkill_PoisonStrike(float value, const engine::Vec3& position);
  void ShowTextSkill_ThunderStrike(float value, const engine::Vec3& position);
  void ShowTextSkill_BleedingHp(float value, const engine::Vec3& position);
  void ShowText_PointPVP(int value, const engine::Vec3& position);
  void ShowTextMiss(engine::Vec2 position);
  void ShowInfoText(std::string_view text);

  // The four looks below are fixed indices into coins, so the order of that list must not change
  // without them.
  CoinDropBattle& GetCoinNormal(const engine::Vec3& position) { return GetCoin(0, position); }
  CoinDropBattle& GetCoinBag(const engine::Vec3& position) { return GetCoin(1, position); }
  CoinDropBattle& GetCoinBox(const engine::Vec3& position) { return GetCoin(2, position); }
  CoinDropBattle& GetCoinChest(const engine::Vec3& position) { return GetCoin(3, position); }
  CoinDropBattle& GetCoinDrop_Campaign(int quantity, const engine::Vec3& position);  // looks like as many as they are
  // Comes back without content; the two methods below fill it right after the spawn.
  MiscDropBattle& GetMisc(const engine::Vec3& position);
  void GetItemEvent_Campaign(EItemEventGenerality kind, int quantity, const engine::Vec3& position);
  void GetItemMuseum_Campaign(const DataItemMuseumElement& relic, const engine::Vec3& position);
  // Each plays on the receiver and goes along with it.
  void GetFxReceiveSkill(engine::Object& receiver);
  void GetFxReceiveDropResources(engine::Object& receiver);

  void Fields(engine::FieldList& f) override;
  // Set on creation, not on enabling: an object that is disabled and enabled again does not
  // register itself anew.
  void OnCreated() override { Instance = this; }
  void OnDisabled() override { Instance = nullptr; }

 private:
  using Text = engine::Ref<DisplayTextBattle>;
  CoinDropBattle& GetCoin(size_t look, const engine::Vec3& position);
  // The original must be set, since it is dereferenced without a check.
  void Show(const Text& original, const char* sign, float value, const engine::Vec3& position);

  Text textBattleBuff, textBattleDamageEnemy, textBattleDamagePlayer, textBattleCrit, dialogInfoText,
      textBattleDropCoin, textPointPVP;
  Text textReceiveSkillThunderStrike, textReceiveSkillPoisonStrike, textReceiveSkillFlameStrike, textBattleBleeding;
  // Handed to the spawn of the info lines as their parent.
  engine::Ref<engine::Object> canvasDialog;
  std::vector<engine::Ref<CoinDropBattle>> coins;  // a coin, a bag, a box, a chest
  engine::Ref<MiscDropBattle> misc;
  // These two may stay empty, and then nothing is played.
  engine::Ref<AnimationEffect> prefFxReceiveSkil, prefFxDropRewards;
};

}  // namespace ZD
