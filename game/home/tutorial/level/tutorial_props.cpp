// What stands on the tutorial's map: places to drive to, a certain skill, a crate and the pad that count for its
// lessons.
#include "engine/language/language.h"
#include "engine/physics/collider.h"
#include "engine/render/text.h"
#include "engine/time/clock.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/pickups/misc_drop_battle.h"
#include "game/battle/rescue/fx_prison.h"
#include "game/battle/rescue/human.h"
#include "game/battle/rescue/special_helicoper.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/ids/skill_ids.h"
#include "game/home/tutorial/level/tutorial_manager.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

class MoveTargetTutorial : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("enableOnStart", enableOnStart)("UnitMeActive", UnitMeActive)("achiveAudio", achiveAudio);
    f("whenAchieved", whenAchieved)("ActiveMe", &MoveTargetTutorial::ActiveMe);
  }
  void OnCreated() override { object.SetActive(enableOnStart); }

  void OnEnter(engine::Collider& other) override {
    if (!other.object.HasTag("Player")) return;
    whenAchieved.Raise();
    if (achiveAudio) SoundManager::PlaySoundFx(achiveAudio);
    object.SetActive(false);
    if (UnitMeActive) UnitMeActive->SetActive(true);
  }

 private:
  void ActiveMe() {
    enableOnStart = true;
    object.SetActive(true);
  }

  bool enableOnStart = false;
  engine::Ref<engine::Object> UnitMeActive;
  Clip achiveAudio;
  engine::Event<> whenAchieved;
};

class DropSkillTutorial : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("sources", sources)("skillDrop", skillDrop); }
  void OnStarted() override { sources->OnUnitDie.Add(this, &DropSkillTutorial::Drop); }

 private:
  void Drop(GameUnit& unit) { PoolManager::Instance->GetMisc(unit.transform.Position()).InitSkill(skillDrop); }

  engine::Ref<GameUnit> sources;
  IDSkill skillDrop = IDSkill::Multishot;
};

class FxPrisonTutorial : public FxPrison {
  void CountRescue() override {
    TutorialManager& lesson = *TutorialManager::Instance;
    ++lesson.currentPrisonerHelped;
    ++lesson.progressPrisonerHelp;
    lesson.CompleteMissionHelpPrisoner();
  }
};

// Who rides in the vehicle gets out here, and the helicopter leaves with the last of them.
class AirportTutorial : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("panelThank", panelThank)("moveSpeedPlayer", moveSpeedPlayer)("distanceWithPlayer", distanceWithPlayer);
    f("helicoper", helicoper)("prefHuman", prefHuman)("soundFly", soundFly)("soundThanks", soundThanks);
    f("labelQuantityPrisoner", labelQuantityPrisoner);
  }
  void OnStarted() override { ShowCount(0); }

  void OnLateFrame() override {
    const auto& target = BattleTargets::Current().Vehicle;
    timeDelay -= engine::DeltaTime();
    if (!target || timeDelay > 0 || TutorialManager::Instance->currentPrisonerHelped <= 0) return;
    const Vec2 vehicle = target->transform.Position(), pad = transform.Position();
    if ((vehicle - pad).Length() > distanceWithPlayer) return;
    --TutorialManager::Instance->currentPrisonerHelped;
    timeDelay = 0.2f;
    Human& human = Utils::Spawn(*prefHuman, vehicle);
    human.moveSpeed = moveSpeedPlayer;
    human.Move(pad, [this, &human] { Board(human); });
  }

 private:
  void ShowCount(int count) {
    labelQuantityPrisoner->SetText(engine::Format("{0}/{1}", count, TutorialManager::Instance->maxPrisonerHelp));
  }

  void Board(Human& human) {
    human.Despawn();
    const TutorialManager& lesson = *TutorialManager::Instance;
    ShowCount(lesson.progressPrisonerHelp);
    if (lesson.progressPrisonerHelp == lesson.maxPrisonerHelp && labelQuantityPrisoner->object.IsActive()) FlyHome();
  }

  void FlyHome() {
    labelQuantityPrisoner->object.SetActive(false);
    panelThank->object.SetActive(true);
    panelThank->SetText(engine::Translate("rescue_thanks"));
    TutorialManager::Instance->CompleteMissionRelease();
    SoundManager::PlaySoundFx(soundFly);
    SoundManager::PlaySondPrisonerThanks(soundThanks);
    helicoper->CatCanh({transform.Position().x, Utils::ScreenTopEdge() + 10}, nullptr,
                       [panel = panelThank] { panel->object.SetActive(false); });
  }

  engine::Ref<engine::WorldText> panelThank, labelQuantityPrisoner;
  engine::Ref<SpecialHelicoper> helicoper;
  engine::Ref<Human> prefHuman;
  Clip soundFly, soundThanks;
  float moveSpeedPlayer = 1, distanceWithPlayer = 2, timeDelay = 0;
};

static const engine::Registered<MoveTargetTutorial> registeredMarker;
static const engine::Registered<DropSkillTutorial> registeredDrop;
static const engine::Registered<FxPrisonTutorial> registeredCell;
static const engine::Registered<AirportTutorial> registeredPad;

}  // namespace ZD
