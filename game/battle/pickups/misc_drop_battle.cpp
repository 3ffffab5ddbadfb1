#include "game/battle/pickups/misc_drop_battle.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/render/camera.h"
#include "engine/render/sprite.h"
#include "engine/render/text.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/rewards/collect_reward_controller.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/skills.h"
#include "game/events/season/config_drop_resources_event.h"
#include "game/events/season/data_event_generality.h"
#include "game/garage/collections/museum/data_museum_config.h"
#include "game/garage/profile/avatar_quest_controller.h"
#include "game/ui/rewards/reward_look.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<MiscDropBattle> registered;

constexpr float SMALL = 0.8f;  // the size of skills and equipment

struct Finds {
  explicit Finds(engine::World&) {}
  std::vector<MiscDropBattle*> all;  // that lie about, the oldest first
};
static std::vector<MiscDropBattle*>& AllFinds() { return engine::World::Current().Part<Finds>().all; }

static bool IsCampaign() { return IsMode(EModeGamePlay::CAMPAIGN); }

// Its name stays as legible as any.
static void SetSize(engine::Transform& pickup, engine::Transform& label, float size) {
  pickup.SetLocalScale({size, size, size});
  label.SetLocalScale({1 / size, 1 / size, 1});
}

// Over a find or under it, so that of two kinds side by side both can be read.
static void PutName(engine::Transform& label, bool under) {
  const float away = std::abs(label.LocalPosition().y);
  label.SetLocalPosition({0, under ? -away : away, 0});
}

void MiscDropBattle::Fields(engine::FieldList& f) {
  RewardsInGame::Fields(f);
  f("soundGetItem", soundGetItem)("labelNameMisc", labelNameMisc)("spriteRenderer", spriteRenderer);
  f("skillGlow", skillGlow);
}

void MiscDropBattle::Show(std::string_view name, const engine::Asset<engine::Picture>& icon, engine::Color color) {
  labelNameMisc->SetText(name);
  labelNameMisc->style.color = color;
  spriteRenderer->picture = icon;
  PutName(labelNameMisc->transform, false);
  skillGlow->SetActive(false);
  AllFinds().push_back(this);
  JumpAside(0.5f, {-0.5f, 0.5f}, {0.8f, 1.2f});
}

void MiscDropBattle::OnDisabled() {
  std::erase(AllFinds(), this);
  RewardsInGame::OnDisabled();
}

// Whether the counters at the screen's top stand there, or the chain of kills and the praise at its bottom.
static bool IsBehindTexts(const engine::Box& name) {
  const engine::Camera* camera = engine::Camera::Main();
  if (!camera) return false;
  const engine::Box view = camera->View();
  const Vec2 bottom{view.Center().x, view.min.y};
  return name.Overlaps({{view.min.x, view.max.y - 1.5f}, view.max}) ||
         name.Overlaps({bottom + Vec2{-0.95f, 0.75f}, bottom + Vec2{0.95f, 2.45f}});
}

// Only those names show that can be read. In a heap the older find keeps its own.
void MiscDropBattle::OnStep() {
  const engine::Box name = NameBox();
  const std::vector<MiscDropBattle*>& finds = AllFinds();
  const auto own = std::ranges::find(finds, this);
  const bool isCovered = IsBehindTexts(name) || std::any_of(finds.begin(), own, [&](const MiscDropBattle* older) {
                           return older->labelNameMisc->object.IsActive() && name.Overlaps(older->NameBox());
                         });
  labelNameMisc->object.SetActive(!isCovered);
  RewardsInGame::OnStep();
}

engine::Box MiscDropBattle::NameBox() const {
  const Vec2 middle = labelNameMisc->transform.Position(), half = labelNameMisc->Size() / 2;
  return {middle - half, middle + half};
}

void MiscDropBattle::InitSkill(IDSkill skill) {
  const SkillInfo& info = Tables::dataSkills->GetSkillInfo(skill);
  Show(info.Name(), info.skillIcon);
  skillGlow->SetActive(true);
  SetSize(transform, labelNameMisc->transform, SMALL);
  UpdateRangeSkill();
  OnExcute = [skill] {
    if (IsCampaign()) AvatarQuestController::Current().UpdateProgressQuest(EAvatarQuestType::CompleteLevel_NoSkill, 1);
    GameplayManager::Instance->AddSkill(skill);
    PoolManager::Instance->GetFxReceiveSkill(BattleTargets::Current().Vehicle->object);
  };
}

// A skill has to be fetched: it comes from less far than other things.
void MiscDropBattle::UpdateRangeSkill() {
  const ConfigRangeDropSkill config = GameConfigManager::ConfigRangeSuckSkill();
  tempDistance = PickupRange::IsOnWater() ? config.rangeMapWater : config.rangeMapNormal;
  if (config.canIncreaseByTalent) tempDistance = PickupRange::WithTalent(tempDistance);
}

void MiscDropBattle::InitReward(std::shared_ptr<BasePackage> find) {
  const RewardLook look = Utils::LookOf(*find);
  const auto* equipment = dynamic_cast<EquipmentPacakge*>(find.get());
  const bool hasRarity = equipment && GameManager::Instance;
  Show(look.name, look.icon, hasRarity ? GameManager::Instance->GetRarity(equipment->startRarity) : engine::Color());
  SetSize(transform, labelNameMisc->transform, equipment ? SMALL : 1);
  OnExcute = [find] {
    if (BattleRewards_Campaign::Instance) BattleRewards_Campaign::Instance->Collect(find);
    if (CollectRewardController::Instance) CollectRewardController::Instance->Collect(*find);
    PoolManager::Instance->GetFxReceiveDropResources(BattleTargets::Current().Vehicle->object);
  };
}

void MiscDropBattle::InitResourcesEvent(EItemEventGenerality kind, int quantity) {
  const ItemConfigData& looks = GetDataEventGenerality().itemConfig;
  Show(IsCampaign() ? looks.ItemName(kind) : "", looks.Icon(kind));  // a boss drops them by the handful
  PutName(labelNameMisc->transform, kind == EItemEventGenerality::ItemEvent_2);
  SetSize(transform, labelNameMisc->transform, 1);
  OnExcute = [kind, quantity] {
    if (!IsCampaign() || !BattleRewards_Campaign::Instance->resourcesEvent) return;
    BattleRewards_Campaign::Instance->resourcesEvent->ReceiveItems(kind, quantity);
    PoolManager::Instance->GetFxReceiveDropResources(BattleTargets::Current().Vehicle->object);
  };
}

void MiscDropBattle::InitResourcesMuseum(const DataItemMuseumElement& relic) {
  Show(relic.Name(), relic.Icon);
  skillGlow->SetActive(true);
  SetSize(transform, labelNameMisc->transform, SMALL);
  OnExcute = [&relic] {
    if (!IsCampaign()) return;
    GameplayManager::Instance->AddMuseum(engine::Translate("txt_status_claim") + " " + relic.Name());
    BattleRewards_Campaign::Instance->AddMuseumReceiver(relic);
    PoolManager::Instance->GetFxReceiveDropResources(BattleTargets::Current().Vehicle->object);
  };
}

void MiscDropBattle::Excute() {
  OnExcute();
  SoundManager::PlaySoundFx(soundGetItem);
}

}  // namespace ZD
