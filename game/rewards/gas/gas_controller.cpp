#include "game/rewards/gas/gas_controller.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<GasController> registered;
static const Saved<int64_t> GROWING_SINCE("TimeSaveGasNew");  // seconds since 1970

// What has grown by a clock that no server has confirmed yet, and from which instant on; that is 0 when all is settled.
static const Saved<int> ON_TRUST("GasOnTrust");
static const Saved<int64_t> ON_TRUST_SINCE("GasOnTrustSince");

static int Gas() { return Player::Instance->Gas(); }
static int Interval() { return std::max(1, GameConfigManager::TIME_RECOVERY_GAS()); }
static int64_t Now() { return engine::UtcNow().UnixSeconds(); }
static bool IsClockConfirmed() { return TimerSystem::Instance->IsLoadDataTimeClientSuccess(); }
static bool IsUnsettled() { return ON_TRUST_SINCE.Get() > 0; }

static void Grow(int gas) {
  if (IsUnsettled()) ON_TRUST.Set(ON_TRUST.Get() + gas);
  Player::Instance->SetGas(Gas() + gas);
}

static void BeginTrust() {
  if (!IsUnsettled()) ON_TRUST_SINCE.Set(GROWING_SINCE.Get() > 0 ? GROWING_SINCE.Get() : Now());
}

// Gas for time that hasn't passed goes back, and an instant noted by a clock that was behind moves up.
static void Settle() {
  if (!IsUnsettled()) return;
  const int64_t since = ON_TRUST_SINCE.Get(), grown = ON_TRUST.Get();
  const int64_t earned = std::min(grown, std::max<int64_t>(Now() - since, 0) / Interval());
  ON_TRUST_SINCE.Set(0);
  ON_TRUST.Set(0);
  if (earned < grown) Player::Instance->CorrectGas(static_cast<int>(std::max<int64_t>(Gas() - (grown - earned), 0)));
  GROWING_SINCE.Set(std::max(GROWING_SINCE.Get(), since + earned * Interval()));
}

int GasController::MaxGas() {
  using namespace GameConfigManager;
  return DEFAULT_MAX_GAS + QUANTITY_GAS_INCREASE_PER_10_LEVEL * (Player::Instance->Level() / 10);
}

bool GasController::IsMaxGas() { return Gas() >= MaxGas(); }

void GasController::Fields(engine::FieldList& f) { f("textValue", textValue)("textTime", textTime); }

void GasController::OnStarted() {
  CatchUp();
  Messages::CurrencyChanged.Listen(this, &GasController::OnCurrencyChanged);
  Messages::LevelUp.Listen(this, &GasController::ShowAtOnce);
  GameManager::Instance->EventSynDataSuccess.Add(this, &GasController::CatchUp);
  Run(EachSecond());
}

void GasController::OnPause(bool paused) {
  if (!paused) CatchUp();
}

// --- Growing

void GasController::CatchUp() {
  IsClockConfirmed() ? Settle() : BeginTrust();
  if (const int grown = GetGas()) Grow(grown);
  ShowAtOnce();
}

// An instant in the future comes of a clock that was set back: nobody has to wait for it.
int GasController::GetGas() {
  const int64_t since = GROWING_SINCE.Get();
  if (IsMaxGas() || since <= 0 || since > Now()) {
    BeginNext();
    return 0;
  }
  const int64_t elapsed = Now() - since;
  BeginNext(static_cast<int>(elapsed % Interval()));
  return static_cast<int>(std::min<int64_t>(elapsed / Interval(), MaxGas() - Gas()));
}

void GasController::BeginNext(int secondsAgo) {
  GROWING_SINCE.Set(Now() - secondsAgo);
  countDown = Interval() - secondsAgo;
}

engine::Routine GasController::EachSecond() {
  while (true) {
    co_await engine::RealSeconds(1);
    engine::RealDeltaTime() > 1 ? CatchUp() : UpdateGas();  // so long a frame is the device's sleep
  }
}

void GasController::UpdateGas() {
  if (IsClockConfirmed() && IsUnsettled()) return CatchUp();
  if (!IsMaxGas() && --countDown <= 0) {
    BeginNext();
    Grow(1);
  }
  ShowTime();
}

// The time in which the can was full doesn't count towards what is taken from it.
void GasController::OnCurrencyChanged(const CurrencyChange& change) {
  if (change.kind != ECurrency::Gas) return;
  if (change.before >= MaxGas()) BeginNext();
  counting.Kill();
  counting = engine::Vary(this, gasCurrent, Gas(), 1, [this](int gas) { Show(gas); });
  ShowTime();
}

// --- Showing

void GasController::ShowAtOnce() {
  counting.Kill();
  Show(Gas());
  ShowTime();
}

void GasController::Show(int gas) {
  gasCurrent = gas;
  textValue->SetText(engine::Format("{0}/{1}", gas, MaxGas()));
}

void GasController::ShowTime() { textTime->SetText(IsMaxGas() ? "" : Helper::ConvertTimer(countDown)); }

}  // namespace ZD
