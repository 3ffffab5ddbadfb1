// The running world: its objects, its scenes and the order of a frame. One exists at a time; a test makes its own,
// steps it and asks it questions.
#pragma once

#include <array>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/core/call_list.h"
#include "engine/core/object.h"

namespace engine {

// The order of a frame. Physics steps run zero to several times a frame.
enum class EPhase { Input, Step, Tweens, Frame, Routines, LateFrame, LateRoutines, EndOfFrame, Removal, Draw };

class Clock;
class Loader;
class Templates;

// A template or scene that loads a little in each frame. Ask it, or co_await it.
class Load {
 public:
  struct State {
    float progress = 0;
    bool done = false;
    Object* object = nullptr;
  };
  Load() = default;
  explicit Load(std::shared_ptr<const State> state) : state(std::move(state)) {}
  float Progress() const { return state ? state->progress : 0; }  // 0 to 1
  bool IsDone() const { return state && state->done; }
  // The template; none when the path holds nothing, and for a scene.
  Object* Result() const { return state ? state->object : nullptr; }

 private:
  std::shared_ptr<const State> state;
};

class World {
 public:
  World();
  ~World();
  static World& Current();
  static bool Exists();

  // A part of the engine that lives with the world (physics, tweens, sound): made at its first use, gone in the
  // reverse order. It hooks itself into the frame with At.
  template <class T>
  T& Part() {
    static const size_t number = partTypes++;
    if (number < parts.size() && parts[number]) return *static_cast<T*>(parts[number].get());
    auto made = std::make_shared<T>(*this);  // may make others that it needs
    if (parts.size() < partTypes) parts.resize(partTypes);
    parts[number] = made;
    partOrder.push_back(made);
    return *made;
  }
  void At(EPhase phase, std::function<void()> run);

  // One frame. Real time is never cut; game time is at most 0.05 s times the time scale.
  void Frame(double realSeconds);
  void Frames(int count, double realSeconds = 1.0 / 60) {
    while (count-- > 0) Frame(realSeconds);
  }

  Object& Create(std::string_view name, Object* parent = nullptr, const Vec3& position = {});
  // The template at a path ("Enemies/Buggy"), loaded once. None, without a complaint, when the path holds nothing.
  Object* Template(std::string_view path);
  // A copy of a template or of a living object. Created and enabled have run when it returns.
  Object& Copy(const Object& original, const Vec3& position, float angle = 0, Object* parent = nullptr);
  Object& Copy(const Object& original, Object* parent = nullptr);  // where the original stands in its parent
  Object& CopyAsleep(const Object& original);                      // switched off, for a pool: its first taker wakes it

  Load LoadTemplate(std::string_view path);
  // Every template and all that scenes hold, so that the log names all their mistakes. Left out are templates in files
  // of another format, as maps are: they are many, and cost most.
  void LoadAll();
  std::string PathOf(const Object& original) const;  // of a template; empty for any other object
  // Ones that stand in no file, for tests and tools.
  void DefineTemplate(std::string_view path, std::string_view json);
  void DefineInScene(std::string_view path, std::string_view json);  // "Home/Door"

  // A scene is a folder below assets/scenes/ with a template for each of its objects, which come in the order of the
  // files' names. When it is loaded it replaces all objects but those kept.
  Load LoadScene(std::string_view name);
  const std::string& SceneName() const { return sceneName; }
  void Keep(Object& object);  // survives scene changes, as a root
  Event<const std::string&> SceneLoaded, SceneUnloaded;
  // Lets go of templates and assets that nothing refers to. Who keeps a template over a scene change does so in a
  // field that it lists, or asks for it again.
  void UnloadUnused();

  // Searches of the loaded scenes, active objects only, in the order of the hierarchy.
  template <class T>
  T* Find() const {
    for (Object* root : roots)
      if (T* found = root->GetInChildren<T>()) return found;
    return nullptr;
  }
  template <class T>
  std::vector<T*> FindAll() const {
    std::vector<T*> all;
    for (Object* root : roots) root->Collect(all);
    return all;
  }
  std::span<Object* const> Roots() const { return roots; }
  Object* FindObject(std::string_view name) const;
  Object* FindTagged(std::string_view tag) const;

  // The application went to the background, lost the focus, ends.
  void Pause(bool paused);
  Event<bool> Paused;  // for parts of the engine; raised by Pause, before the components hear of it
  void Focus(bool focused);
  void Quit();  // at the end of this or the next frame
  bool HasQuit() const { return hasQuit; }
  Event<> Left;  // after the components heard that the application was paused, lost the focus or ends

  // Watched transforms that changed since the last call, each once.
  void TakeMoved(std::vector<Transform*>& into);

 private:
  friend class Component;
  friend class Loader;
  friend class Object;
  friend class TableReader;
  friend class Templates;
  friend class Transform;

  void BeginRunning(Component& component);
  void EndRunning(Component& component);
  void StartNew();
  void Visit(CallList& list, void (Component::*callback)());
  void Run(EPhase phase);
  void FreeDead();
  void DestroyAfter(Object& object, float seconds);
  void DestroyDue();
  void Unload();
  void ReplaceScene(const std::string& name, std::span<Object* const> objects);
  void EndApplication();
  template <class... Params, class... Args>
  void CallAll(void (Component::*callback)(Params...), Args... args);

  World* previous;
  std::vector<Object*> roots;
  std::string sceneName;
  std::unique_ptr<Clock> clock;
  std::unique_ptr<Templates> templates;
  static inline size_t partTypes = 0;        // that were ever asked for; each has its number
  std::vector<std::shared_ptr<void>> parts;  // by that number
  std::vector<std::shared_ptr<void>> partOrder;
  std::array<std::vector<std::function<void()>>, 10> hooks;  // by phase

  CallList steps, frames, lateFrames;
  std::vector<Ref<Component>> unstarted;
  std::vector<Object*> switching;  // those being activated or deactivated, a segment for each nested call
  std::vector<Transform*> moved;
  std::vector<std::unique_ptr<Object>> deadObjects;  // destroyed in this frame
  std::vector<std::unique_ptr<Component>> deadComponents;
  struct Doomed {
    LifeRef<Object> object;
    double time;
  };
  std::vector<Doomed> doomed;
  std::unique_ptr<Loader> loader;
  bool unloading = false, quitting = false, hasQuit = false;
};

}  // namespace engine
