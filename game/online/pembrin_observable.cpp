/*
 * Holds replies back until the player is logged in, then runs each once.
 */
#include "game/online/pembrin_observable.h"

#include <utility>

#include "game/online/pembrin_io.h"

namespace ZD {

PembrinObservable::PembrinObservable(engine::World&) {
  OnProfile.Add(this, [this](const ProfileModel&) {
    // The list is emptied first, so a reply that registers again joins a new list instead of
    // changing the one being walked.
    for (const engine::Reply<>& loggedIn : std::exchange(waiting, {})) loggedIn();
  });
}

void PembrinObservable::LoginSubject(engine::Reply<> loggedIn) {
  PembrinIO::IsLogined() ? loggedIn() : waiting.push_back(std::move(loggedIn));
}

}  // namespace ZD
