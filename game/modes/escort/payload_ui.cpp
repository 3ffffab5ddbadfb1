#include "game/modes/escort/payload_ui.h"

#include <algorithm>

#include "engine/anim/skeleton.h"
#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/time_texts.h"
#include "game/modes/escort/rada_escort.h"

namespace ZD {

static const engine::Registered<PayloadUI> registered;

constexpr int LAST_SECONDS = 20;
constexpr float NARROWEST_BAR = 10;

void PayloadUI::Fields(engine::FieldList& f) {
  f("txtTime", txtTime)("nTimeOut", nTimeOut)("txtTimeOut", txtTimeOut)("imgRed", imgRed)("imgBlue", imgBlue);
  f("txtHP", txtHP)("animWarning", animWarning)("radaEscort", radaEscort);
}

void PayloadUI::OnCreated() {
  Instance = this;
  nTimeOut->SetActive(false);
  animWarning->object.SetActive(false);
  object.SetActive(false);
}

void PayloadUI::Init(float maxHp) {
  if (!Instance) return;
  Instance->object.SetActive(true);
  Instance->HP = Instance->RedHP = Instance->MaxHP = maxHp;
  Instance->SetHP(maxHp);
  Instance->radaEscort->Init(0);
}

void PayloadUI::UpdateHP(float hp) {
  if (Instance) Instance->SetHP(hp);
}

void PayloadUI::UpdateTime(int seconds) {
  if (Instance) Instance->SetTime(seconds);
}

void PayloadUI::ShowWarning(bool isShown) {
  if (!Instance || Instance->animWarning->object.IsActive() == isShown) return;
  engine::Skeleton& banner = *Instance->animWarning;
  banner.object.SetActive(isShown);
  if (!isShown) return;
  banner.Play("IN");
  banner.Queue("LOOP", true);
}

static void Fill(engine::Rect& bar, float share) {
  const float width = share * 2 * std::abs(bar.Position().x);
  bar.SetWidth(width > 0 ? std::max(width, NARROWEST_BAR) : 0);
}

void PayloadUI::SetHP(float hp) {
  if (MaxHP <= 0) return;
  RedHP = hp < HP ? RedHP - (HP - hp) : std::max(RedHP, hp);
  HP = std::max(hp, 0.0f);
  Fill(*imgRed, RedHP / MaxHP);
  Fill(*imgBlue, HP / MaxHP);
  if (HP > 0 && HP < 1) HP = 1;
  txtHP->SetText(AmountsText(std::floor(HP), std::floor(MaxHP)));
}

void PayloadUI::SetTime(int seconds) {
  seconds = std::max(seconds, 0);
  if (seconds == std::exchange(time, seconds)) return;
  txtTime->SetText(Ez::ConvertTime(seconds));
  nTimeOut->SetActive(seconds <= LAST_SECONDS);
  if (seconds > LAST_SECONDS) return;
  txtTimeOut->SetText(std::to_string(seconds));
  timer = 0.99f;
}

void PayloadUI::OnFrame() {
  if (timer <= 0 || !GameplayManager::IsRunning()) return;
  txtTimeOut->transform.SetScale(std::min(1.7f - timer, 1.2f));
  timer -= engine::DeltaTime();
}

}  // namespace ZD
