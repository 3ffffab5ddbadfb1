// The running world: its objects, its scenes and the order of a frame. One exists at a time; a test makes its own,
// steps it and asks it questions.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/core/object.h"

namespace engine {

// The order of a frame. Physics steps run zero to several times a frame.
enum class EPhase { Input, Step, Tweens, Frame, Routines, LateFrame, LateRoutines, EndOfFrame, Removal, Draw };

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
    std::shared_ptr<void>& part = parts[typeid(T)];
    if (!part) {
      auto made = std::make_shared<T>(*this);
      part = made;
      partOrder.push_back(part);
    }
    return *static_cast<T*>(part.get());
  }
  void At(EPhase phase, std::function<void()> run);

  // One frame. Real time is never cut; game time is at most 0.05 s times the time scale.
  void Frame(double realSeconds);
  void Frames(int count, double realSeconds = 1.0 / 60) {
    while (count-- > 0) Frame(realSeconds);
  }

  Object& Create(std::string_view name, Object* parent = nullptr, const Vec3& position = {});
  // The template at a path ("Enemies/Buggy"), loaded once. None when the path holds nothing: quiet asks without
  // a complaint.
  Object* Template(std::string_view path, bool quiet = false);
  // A copy of a template or of a living object. Created and enabled have run when it returns.
  Object& Copy(const Object& original, const Vec3& position, float angle = 0, Object* parent = nullptr);
  Object& Copy(const Object& original, Object* parent = nullptr);  // where the original stands in its parent

  // Scenes are templates below scenes/. Loading replaces all objects but those kept.
  class SceneLoad {
   public:
    float Progress() const;  // 0 to 1
    bool IsDone() const;
  };
  SceneLoad& LoadScene(std::string_view name);
  const std::string& SceneName() const { return sceneName; }
  void Keep(Object& root);  // survives scene changes
  bool IsKept(const Object& object) const;
  Event<const std::string&> SceneLoaded;
  void UnloadUnused();  // templates and assets that nothing refers to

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
  void Quit();
  Event<> Left;  // after the components heard that the application was paused, lost the focus or ends

  // Watched transforms that changed since the last call, each once.
  void TakeMoved(std::vector<Transform*>& into);

 private:
  friend class Object;
  friend class Component;
  friend class Transform;
  std::vector<Object*> roots;
  std::string sceneName;
  std::unordered_map<std::type_index, std::shared_ptr<void>> parts;
  std::vector<std::shared_ptr<void>> partOrder;
  struct Inside;
  std::unique_ptr<Inside> inside;
};

}  // namespace engine
