// News of the login, for features that follow it.
#pragma once

#include "engine/core/answer.h"
#include "engine/core/observable.h"
#include "engine/core/world.h"

namespace ZD {

struct ProfileModel;

struct OnUserLogin {
  bool FirstLoginToDay = false;
};

struct PembrinObservable {
  explicit PembrinObservable(engine::World&);
  static PembrinObservable& Current() { return engine::World::Current().Part<PembrinObservable>(); }

  void LoginSubject(engine::Reply<> loggedIn);   // at once, or at the next login; it asks for none
  engine::Event<const ProfileModel&> OnProfile;  // at every login
  engine::Event<const ZD::OnUserLogin&> OnUserLogin;
  engine::Observable<bool> LoginSuccess;  // the save is being uploaded

 private:
  std::vector<engine::Reply<>> waiting;
};

}  // namespace ZD
