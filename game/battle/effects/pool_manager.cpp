/*
 * Spawns the battle's floating texts, coins, drops and receiver effects from templates that are
 * bound by Fields. Signed numbers go through Show, which spawns a text, gives it its content and
 * then plays it. PVP points, misses and info lines do these steps themselves because their content
 * or placement differs. Drops are spawned first and then told what they hold.
 */
#include "game/battle/effects/pool_manager.h"

#include "engine/ui/rect.h"
#include "game/battle/effects/display_text_battle.h"
#include "game/battle/pickups/coin_drop_battle.h"
#include "game/battle/pickups/misc_drop_battle.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/pvp/match/battle/hud_parts.h"

namespace ZD {

static const engine::Registered<PoolManager> registered;

void PoolManager::Fields(engine::FieldList& f) {
  f("textBattleBuff", textBattleBuff)("textBattleDamageEnemy", textBattleDamageEnemy);
  f("textBattleDamagePlayer", textBattleDamagePlayer)("textBattleCrit", textBattleCrit);
  f("dialogInfoText", dialogInfoText)("textBattleDropCoin", textBattleDropCoin);
  f("textReceiveSkillThunderStrike", textReceiveSkillThunderStrike);
  f("textReceiveSkillPoisonStrike", textReceiveSkillPoisonStrike);
  f("textReceiveSkillFlameStrike", textReceiveSkillFlameStrike)("textBattleBleeding", textBattleBleeding);
  f("canvasDialog", canvasDialog)("coins", coins)("misc", misc)("textPointPVP", textPointPVP);
  f("prefFxReceiveSkil", prefFxReceiveSkil)("prefFxDropRewards", prefFxDropRewards);
}

CoinDropBattle& PoolManager::GetCoin(size_t look, const engine::Vec3& position) {
  // The look is an index into coins, and at() throws when the list is too short, so the list needs
  // four entries for all looks to work.
  return Utils::Spawn(*coins.at(look), position);
}
CoinDropBattle& PoolManager::GetCoinDrop_Campaign(int quantity, const engine::Vec3& position) {
  // The limits are exclusive: 2 gives a coin, 3 to 5 a bag, 6 to 10 a box and 11 or more a chest.
  // Zero and negative amounts still give a coin.
  if (quantity < 3) return GetCoinNormal(position);
  if (quantity < 6) return GetCoinBag(position);
  return quantity < 11 ? GetCoinBox(position) : GetCoinChest(position);
}
MiscDropBattle& PoolManager::GetMisc(const engine::Vec3& position) { return Utils::Spawn(*misc, position); }

void PoolManager::Show(const Text& original, const char* sign, float value, const engine::Vec3& position) {
  DisplayTextBattle& text = Utils::Spawn(*original, position);
  text.InitValue(sign, value);
  text.Play(position);
}

void PoolManager::ShowTextBattleEnemy(float value, bool isBuff, const engine::Vec3& position) {
  Show(isBuff ? textBattleBuff : textBattleDamageEnemy, isBuff ? "+" : "-", value, position);
}
void PoolManager::ShowTextImpactPlayer(float value, bool isBuff, const engine::Vec3& position) {
  // Compares before any rounding, so a bare 0.9 shows nothing, while the same value passed by
  // TextImpactUnit arrives as 1 and is shown.
  if (value >= 1) Show(textBattleDamagePlayer, isBuff ? "+" : "-", value, position);
}
void PoolManager::ShowTextCritDamage(float value, const engine::Vec3& position) {
  Show(textBattleCrit, "-", value, position);
}
void PoolManager::ShowTextDropCoin(int value, const engine::Vec3& position) {
  Show(textBattleDropCoin, "+", static_cast<float>(value), position);
}
void PoolManager::ShowTextSkill_FlameStrike(float value, const engine::Vec3& position) {
  Show(textReceiveSkillFlameStrike, "-", value, position);
}
void PoolManager::ShowTextSkill_PoisonStrike(float value, const engine::Vec3& position) {
  Show(textReceiveSkillPoisonStrike, "-", value, position);
}
void PoolManager::ShowTextSkill_ThunderStrike(float value, const engine::Vec3& position) {
  Show(textReceiveSkillThunderStrike, "-", value, position);
}
void PoolManager::ShowTextSkill_BleedingHp(float value, const engine::Vec3& position) {
  Show(textBattleBleeding, "-", value, position);
}
void PoolManager::ShowText_PointPVP(int value, const engine::Vec3& position) {
  DisplayTextBattle& text = Utils::Spawn(*textPointPVP, position);
  text.InitValue("", static_cast<float>(value));
  text.Play(position);
  // Comes last because it works on the text that InitValue has just set.
  text.object.Need<DisplayTextPointPVP>().ForceUpdate();
}

void PoolManager::ShowTextMiss(engine::Vec2 position) {
  // Misses borrow the template of the buffs and replace its number with a word.
  DisplayTextBattle& text = Utils::Spawn(*textBattleBuff, position);
  text.InitString("MISS");
  text.Play(position);
}

static void PlayOn(const engine::Ref<AnimationEffect>& effect, engine::Object& receiver) {
  // An effect that is not set is skipped without a spawn. Otherwise the receiver is handed to the
  // spawn together with a zero position, so that the effect sits on it.
  if (effect) Utils::Spawn(*effect, {}, 0, &receiver).Play({});
}
void PoolManager::GetItemEvent_Campaign(EItemEventGenerality kind, int quantity, const engine::Vec3& position) {
  GetMisc(position).InitResourcesEvent(kind, quantity);
}

void PoolManager::GetItemMuseum_Campaign(const DataItemMuseumElement& relic, const engine::Vec3& position) {
  GetMisc(position).InitResourcesMuseum(relic);
}

void PoolManager::GetFxReceiveSkill(engine::Object& receiver) { PlayOn(prefFxReceiveSkil, receiver); }
void PoolManager::GetFxReceiveDropResources(engine::Object& receiver) { PlayOn(prefFxDropRewards, receiver); }

void PoolManager::ShowInfoText(std::string_view text) {
  DisplayTextBattle& line = Utils::Spawn(*dialogInfoText, {}, 0, canvasDialog.Get());
  // Moves the line to the last place among its siblings: with four children in the parent, the
  // line included, the index is 3.
  line.object.SetSiblingIndex(static_cast<int>(line.object.Parent()->Children().size()) - 1);
  // The spawn was given no position, so the line takes over the place of its template.
  line.object.Need<engine::Rect>().SetPosition(dialogInfoText->object.Need<engine::Rect>().Position());
  line.InitString(text);
}

}  // namespace ZD
