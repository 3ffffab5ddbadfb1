// One of the five pages of the home screen. A feature brings its own with one line in its .cpp:
//   static const RegisteredPage<PageTalent> registered{HomePage::TALENT, "Garage/Talents/Page",
//                                                      IconNotifyTalent::IsWaiting};
// More in docs/home.md.
#pragma once

#include "engine/core/component.h"
#include "game/ui/home_pages.h"

namespace ZD {

// A page is active only while it can be seen, so it starts when the player first comes to it.
class MainScrollPage : public engine::Component {
 public:
  virtual void OnScrollPageShow() {}  // it is chosen, also when it was in front already
  virtual void OnScrollPageHide() {}  // another one is
  virtual void CheckTutorials() {}    // it is in front, and a guided step takes place on it: point at its control
};

struct PageType {
  const char* path = nullptr;     // of its template, which fills the screen
  bool (*isWaiting)() = nullptr;  // for the dot on its tab

  static PageType& At(int index);  // without a path while no feature has brought that page
};

// Stands in place of engine::Registered.
template <class T>
struct RegisteredPage : engine::Registered<T> {
  RegisteredPage(int index, const char* path, bool (*isWaiting)() = nullptr) {
    PageType::At(index) = {path, isWaiting};
  }
};

}  // namespace ZD
