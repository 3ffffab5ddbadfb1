// Somebody who taps, drags and types at anything, at any moment. It likes best what it has touched least and what has
// led to where it has seldom been, and so finds its way into every corner.
#pragma once

#include <algorithm>
#include <cstdlib>
#include <deque>
#include <map>
#include <optional>
#include <random>
#include <set>
#include <string>
#include <vector>

#include "engine/core/world.h"
#include "engine/input/keys.h"
#include "engine/input/pointer.h"
#include "engine/render/screen.h"
#include "engine/ui/canvas.h"
#include "engine/ui/driver.h"
#include "engine/ui/rect.h"
#include "engine/ui/text_input.h"
#include "engine/ui/touch.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/core/game_mode.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {

// What a long run says in the environment.
inline int Setting(const char* name, int usual) { return std::getenv(name) ? std::atoi(std::getenv(name)) : usual; }

class Monkey {
 public:
  explicit Monkey(unsigned seed) : chance(seed) {}

  int Roll(int sides) { return static_cast<int>(chance() % sides); }

  // Once, in the running world, with the frames that it takes.
  void Act() {
    const int roll = Roll(100);
    bool isBlocked = false;
    if (Roll(25) == 0)
      Surprise();
    else if (IsFighting() && Roll(10) > 0)
      Fight();
    else if (roll < 78)
      isBlocked = !Tap();
    else if (roll < 88)
      Drag();
    else if (roll < 96)
      Back();
    Type();
    Linger(isBlocked);
    LookAround();
  }

  // For long nothing could be touched, or nothing has led out of the open windows.
  bool IsLockedIn() const { return actsInVain > 90 || actsHere > 1500; }
  // All but the testers' change of the server, which puts the save aside.
  static bool IsInReach(const WindowType& window) { return window.name != "CheatConfigServer"; }
  const std::set<std::string>& WindowsSeen() const { return windowsSeen; }
  const std::set<std::string>& Surprises() const { return surprises; }  // windows that it hadn't found by itself
  std::string Story() const {
    std::string story = "in " + place + " after:";
    for (const std::string& act : lastActs) story += "\n  " + act;
    return story;
  }

 private:
  struct Target {
    const engine::Object* widget;  // as long as no frame has passed
    std::string path;
    engine::Vec2 at;  // on the screen
    double chance;    // that nothing stands before it: finding out takes long
  };

  struct Memory {
    int touches = 0;
    const int* leadsTo = nullptr;  // the acts spent in the place behind it
  };

  static engine::World& World() { return engine::World::Current(); }
  static bool IsFighting() { return GameplayManager::IsRunning() && UIManager::Current()->OpenPopups().empty(); }

  static bool TakesTaps(const engine::Object& widget) {
    return std::ranges::any_of(widget.Components(), [](const auto& component) {
      const auto* receiver = dynamic_cast<engine::TouchReceiver*>(component.get());
      return receiver && (receiver->TakesTaps() || receiver->TakesDrag({}));
    });
  }

  static std::vector<Target> Targets() {  // some of them behind others
    std::vector<Target> targets;
    const std::vector<UIBase*> popups =
        UIManager::Current() ? UIManager::Current()->OpenPopups() : std::vector<UIBase*>();
    for (const engine::Rect* rect : World().FindAll<engine::Rect>()) {
      if (!TakesTaps(rect->object)) continue;
      const engine::Vec2 at = engine::WorldToScreen(rect->object.transform.ToWorld(rect->LocalBox().Center()));
      if (!engine::Screen::Current().View().Contains(at)) continue;
      const bool isBehind = !popups.empty() && !rect->object.IsBelow(popups.back()->object);
      targets.push_back({&rect->object, rect->object.Path(), at, isBehind ? 0.01 : 1});
    }
    return targets;
  }
  static bool CanReach(const Target& target) {
    const std::vector<engine::Object*> hit = engine::WidgetsAt(target.at);
    return !hit.empty() && (hit[0] == target.widget || hit[0]->IsBelow(*target.widget));
  }

  // None when nothing can be touched.
  std::optional<Target> Choose(std::vector<Target> targets) {
    while (!targets.empty()) {
      std::vector<double> liking;
      for (const Target& target : targets) {
        const Memory& memory = memories[target.path];
        const double curiosity =
            std::pow(1.0 + memory.touches, -2) + (memory.leadsTo ? 3.0 / (1 + *memory.leadsTo) : 0);
        liking.push_back(target.chance * curiosity);
      }
      const auto chosen = targets.begin() + std::discrete_distribution(liking.begin(), liking.end())(chance);
      if (CanReach(*chosen)) return *chosen;
      targets.erase(chosen);
    }
    return {};
  }

  // Now and then twice in a row, or with two fingers at once. False when nothing can be touched.
  bool Tap() {
    const std::vector<Target> targets = Targets();
    const std::optional<Target> first = Choose(targets);
    actsInVain = first ? 0 : actsInVain + 1;
    if (!first) return false;
    touched = &memories[first->path];
    ++touched->touches;

    engine::Pointers& fingers = engine::Pointers::Current();
    std::vector<Target> chosen{*first};
    if (Roll(15) == 0) chosen.push_back(targets[Roll(std::ssize(targets))]);
    for (int taps = Roll(8) == 0 ? 2 : 1; taps > 0; --taps) {
      for (int i = 0; i < std::ssize(chosen); ++i) fingers.Press(i, chosen[i].at);
      World().Frames(1);
      for (int i = 0; i < std::ssize(chosen); ++i) {
        Note((i == 0 ? "tap " : "and ") + chosen[i].path);
        fingers.Release(i, chosen[i].at);
      }
      World().Frames(1);
    }
    return true;
  }

  engine::Vec2 Anywhere() {
    const engine::Box view = engine::Screen::Current().View();
    return view.min + engine::Vec2{view.Size().x * Roll(100) / 100, view.Size().y * Roll(100) / 100};
  }

  void Drag() {
    Note("drag");
    engine::Pointers& fingers = engine::Pointers::Current();
    const engine::Vec2 from = Anywhere(), to = Anywhere();
    fingers.Press(0, from);
    for (int step = 1; step <= 6; ++step) {
      fingers.Move(0, from + (to - from) * (step / 6.0f));
      World().Frames(1);
    }
    fingers.Release(0, to);
  }

  void Back() {
    Note("back");
    engine::Driver().Back();
  }

  void Type() {
    constexpr const char* TEXTS[] = {"Ada",        " ",      "<color=red>{0}", "-1", "99999999999999999999",
                                     "مرحبا 你好", "'\"\\%s"};
    if (std::ranges::none_of(World().FindAll<engine::TextInput>(), &engine::TextInput::IsEditing)) return;
    const char* text = TEXTS[Roll(std::size(TEXTS))];
    Note(std::string("type ") + text);
    engine::Keys::Current().Type(text);
  }

  // A window that it has never seen opens by itself, as by a message of the server or the end of an event.
  void Surprise() {
    const bool isBattle = GameplayManager::IsRunning();
    if (isBattle ? !IsMode(EModeGamePlay::CAMPAIGN) : !UIManager::IsAtHome()) return;
    std::vector<const WindowType*> unseen;
    for (const WindowType* type : WindowType::All())
      if (IsInReach(*type) && type->inBattle == isBattle && !windowsSeen.contains(std::string(type->name)))
        unseen.push_back(type);
    if (unseen.empty()) return;
    const WindowType& chosen = *unseen[Roll(std::ssize(unseen))];
    Note("surprise " + std::string(chosen.name));
    surprises.emplace(chosen.name);
    chosen.sample();
  }

  void Fight() {
    Note("fight");
    RobotPlayer robot;
    for (int frame = 0; frame < 180 && IsFighting(); ++frame) {
      robot.Play();
      World().Frames(1);
    }
    robot.LetGo();
  }

  // Mostly for as long as a window takes to open; often it is quicker than that.
  void Linger(bool isWaiting) {
    const int roll = Roll(10);
    World().Frames(isWaiting || roll == 0 ? 20 : roll < 7 ? 7 : roll - 6, 0.05);
  }

  void LookAround() {
    std::string now(World().SceneName());
    const UIManager* manager = UIManager::Current();
    for (const UIBase* window : manager ? manager->OpenWindows() : std::vector<UIBase*>()) {
      windowsSeen.emplace(window->Type().name);
      now += " > " + std::string(window->Type().name);
    }
    actsHere = std::exchange(place, now) == now ? actsHere + 1 : 0;
    ++actsIn[place];
    if (touched && actsHere == 0) touched->leadsTo = &actsIn[place];
    touched = nullptr;
  }

  void Note(std::string act) {
    lastActs.push_back(std::move(act));
    if (lastActs.size() > 8) lastActs.pop_front();
  }

  std::mt19937 chance;                     // its own, so that the game's draws don't change its ways
  std::map<std::string, Memory> memories;  // by path
  Memory* touched = nullptr;               // in this act
  std::map<std::string, int> actsIn;       // by place
  std::set<std::string> windowsSeen, surprises;
  std::deque<std::string> lastActs;
  std::string place;  // the scene and its open windows
  int actsHere = 0, actsInVain = 0;
};

}  // namespace ZD
