/*
 * Drives the objects through a frame and brings them in and out. Frame mixes visits to the
 * components with the hooks of the phases in a fixed order, and frees the dead near its end, so a
 * callback can end its own object and still return. Unloading and quitting wait in flags for the
 * same reason: Frame acts on them at a set point. New objects are linked and placed first and
 * activated last. A new world becomes the current one and hands that back to the one before when
 * it ends.
 */
#include "engine/core/world.h"

#include <algorithm>
#include <cassert>
#include <unordered_set>

#include "engine/core/application.h"
#include "engine/core/asset_files.h"
#include "engine/core/layers.h"
#include "engine/core/loader.h"
#include "engine/core/object_copier.h"
#include "engine/core/templates.h"
#include "engine/time/clock.h"

namespace engine {

namespace {

World* current = nullptr;

// Goes depth first, a parent before its children. An inactive object is skipped with all below it.
Object* FindIn(std::span<Object* const> objects, const auto& fits) {
  for (Object* object : objects) {
    if (!object->IsActiveInScene()) continue;
    if (fits(*object)) return object;
    if (Object* found = FindIn(object->Children(), fits)) return found;
  }
  return nullptr;
}

}  // namespace

World::World()
    : previous(std::exchange(current, this)),
      clock(std::make_unique<Clock>()),
      templates(std::make_unique<Templates>(*this)),
      steps(0),
      frames(1),
      lateFrames(2),
      loader(std::make_unique<Loader>(*this, *templates)) {}

// The order matters: the objects go first, while templates and parts still stand, then the
// templates, then the parts from the newest to the oldest. The current world is given back last,
// so destructors run until then can still ask for it.
World::~World() {
  while (!roots.empty()) roots.back()->Destroy();
  FreeDead();
  templates.reset();
  while (!partOrder.empty()) {  // each can still reach those made before it
    const std::shared_ptr<void> last = std::move(partOrder.back());
    partOrder.pop_back();
    // Empties the slot first; the part itself ends with the local pointer, at the end of this
    // turn.
    std::ranges::find(parts, last)->reset();
  }
  current = previous;
}

World& World::Current() {
  assert(current);
  return *current;
}

bool World::Exists() { return current != nullptr; }

// --- Frame

void World::At(EPhase phase, std::function<void()> run) { hooks[static_cast<size_t>(phase)].push_back(std::move(run)); }

void World::Run(EPhase phase) {
  auto& all = hooks[static_cast<size_t>(phase)];
  // Counts by index up to the present size, so a hook added to this phase while it runs still gets
  // its turn in the same pass.
  for (size_t i = 0; i < all.size(); ++i) {
    const std::function<void()> run = all[i];  // it may add others, which moves the list
    try {
      run();
    } catch (...) {
      LogException("frame");
    }
  }
}

void World::Frame(double realSeconds) {
  clock->BeginFrame(realSeconds);
  if (unloading) Unload();  // before anything new is loaded
  loader->Continue();
  Run(EPhase::Input);
  while (clock->NextStep()) {
    Transform::BeginStep(clock->StepCount());
    Visit(steps, &Component::OnStep);
    StartNew();  // what touches something in this step has been started
    Run(EPhase::Step);
  }
  // From here on changes count as made outside of steps, so they are drawn at once and not between
  // two places.
  Transform::EndSteps();
  Run(EPhase::Tweens);
  Visit(frames, &Component::OnFrame);
  Run(EPhase::Frame);
  Run(EPhase::Routines);
  Visit(lateFrames, &Component::OnLateFrame);
  Run(EPhase::LateFrame);
  Run(EPhase::LateRoutines);
  Run(EPhase::EndOfFrame);
  DestroyDue();
  Run(EPhase::Removal);
  // Comes after the Removal hooks, which can still reach what was destroyed in this frame.
  FreeDead();
  // Quit called earlier in the frame takes effect here; called by a Draw hook it waits for the
  // next frame.
  if (quitting) EndApplication();
  Run(EPhase::Draw);
}

void World::Visit(CallList& list, void (Component::*callback)()) {
  StartNew();
  list.Visit([&](Component& component) { Call(component, callback); });
}

// Starting one may bring others.
void World::StartNew() {
  for (size_t i = 0; i < unstarted.size(); ++i) {
    Component* component = unstarted[i].Get();
    // A component switched off before its start is passed over; BeginRunning lists it anew when it
    // is switched on. One listed twice that way is started once.
    if (!component || component->started || !component->running) continue;
    // Set before the call, so a component that switches itself off and on in it is not listed
    // again.
    component->started = true;
    Call(*component, &Component::OnStarted);
  }
  unstarted.clear();
}

void World::BeginRunning(Component& component) {
  const Overrides& overrides = component.type->overrides;
  if (overrides.step) steps.Add(component);
  if (overrides.frame) frames.Add(component);
  if (overrides.lateFrame) lateFrames.Add(component);
  if (!component.started) unstarted.emplace_back(component);
}

void World::EndRunning(Component& component) {
  steps.Remove(component);
  frames.Remove(component);
  lateFrames.Remove(component);
}

void World::FreeDead() {
  steps.Tidy();
  frames.Tidy();
  lateFrames.Tidy();
  // The list holds bare pointers into the objects, so those of the destroyed must go before the
  // memory does.
  if (!deadObjects.empty()) std::erase_if(moved, [](Transform* t) { return t->object.IsDestroyed(); });
  while (!deadObjects.empty() || !deadComponents.empty()) {  // their destructors may end others
    // The locals end at the close of each turn, the components before the objects. What their
    // destructors destroy lands in the emptied members and is freed by the next turn.
    auto objects = std::move(deadObjects);
    auto components = std::move(deadComponents);
    deadObjects.clear();
    deadComponents.clear();
  }
}

void World::DestroyAfter(Object& object, float seconds) {
  doomed.push_back({object, clock->GameTime() + std::max(seconds, 0.0f)});
}

void World::DestroyDue() {
  for (size_t i = 0; i < doomed.size();) {
    if (doomed[i].object && doomed[i].time > clock->GameTime()) {
      ++i;
      continue;
    }
    // Taken out of the list before Destroy, whose callbacks may add to the list. The index stays,
    // as the next entry has moved to it.
    LifeRef<Object> object = doomed[i].object;
    doomed.erase(doomed.begin() + static_cast<std::ptrdiff_t>(i));
    if (object) object->Destroy();
  }
}

void World::TakeMoved(std::vector<Transform*>& into) {
  into.clear();
  // Hands over the list and takes the caller's emptied one in return, so its memory is used again.
  into.swap(moved);
  for (Transform* transform : into) {
    // Must be up to date before it counts as not listed: a change above would stop at a stale
    // parent and not list it again.
    transform->Updated();
    transform->listed = false;
  }
}

// --- Objects

Object& World::Create(std::string_view name, Object* parent, const Vec3& position) {
  auto* object = new Object(*this, name);
  object->isTemplate = parent && parent->isTemplate;
  object->Link(parent);
  // The position is one in the world, so the parent must be linked by now: 11 below a parent at 10
  // becomes a local 1.
  object->transform.SetPosition(position);
  object->UpdateActive();
  return *object;
}

Object* World::Template(std::string_view path) { return templates->Get("templates/" + std::string(path)); }

std::string World::PathOf(const Object& original) const { return templates->PathOf(original); }

void World::DefineTemplate(std::string_view path, std::string_view json) {
  templates->files.Define("templates/" + std::string(path), json);
}

void World::DefineInScene(std::string_view path, std::string_view json) {
  templates->files.Define("scenes/" + std::string(path), json);
}

Object& World::Copy(const Object& original, const Vec3& position, float angle, Object* parent) {
  Object& copy = ObjectCopier().Copy(original, parent);
  copy.transform.SetPosition(position);
  copy.transform.SetAngle(angle);
  // Last, so that callbacks of the activation find the copy in its final place.
  copy.UpdateActive();
  return copy;
}

Object& World::Copy(const Object& original, Object* parent) {
  Object& copy = ObjectCopier().Copy(original, parent);
  copy.UpdateActive();
  return copy;
}

Object& World::CopyAsleep(const Object& original) {
  Object& copy = ObjectCopier().Copy(original, nullptr);
  // Set directly and without UpdateActive, so nothing is activated here.
  copy.active = false;
  return copy;
}

Object* World::FindObject(std::string_view name) const {
  return FindIn(roots, [&](const Object& object) { return object.Name() == name; });
}

Object* World::FindTagged(std::string_view tag) const {
  int number = TagNumber(tag);
  return FindIn(roots, [&](const Object& object) { return object.Tag() == number; });
}

// --- Scenes

Load World::LoadTemplate(std::string_view path) { return loader->Template(path); }

Load World::LoadScene(std::string_view name) { return loader->Scene(name); }

void World::LoadAll() {
  for (const std::string folder : {"templates/", "scenes/"})
    for (const std::string& name : templates->files.Names(folder))
      if (HasAsset(folder + name + ".json")) templates->Get(folder + name);
}

void World::ReplaceScene(const std::string& name, std::span<Object* const> objects) {
  templates->Forget();
  // What the old scene still brings forth as it ends goes with it.
  auto goes = [](const Object* root) { return !root->kept; };
  // Searches from the start after each one, because the callbacks of a dying object may add or
  // remove roots and so break an iterator.
  for (auto root = roots.begin(); (root = std::ranges::find_if(roots, goes)) != roots.end();) (*root)->Destroy();
  if (!sceneName.empty()) SceneUnloaded.Raise(std::string(sceneName));
  sceneName = name;
  std::vector<Object*> copies;
  for (const Object* object : objects) copies.push_back(&ObjectCopier().Copy(*object, nullptr));
  // The objects are activated together once the last is copied, so the first can already find the
  // others.
  Object::Activate(copies);
  SceneLoaded.Raise(sceneName);
}

void World::Keep(Object& object) {
  // ReplaceScene looks for the mark on roots alone, so a kept object has to become one.
  object.SetParent(nullptr);
  object.kept = true;
}

void World::UnloadUnused() { unloading = true; }

void World::Unload() {
  unloading = false;
  templates->Unload(roots, loader->Begun());
  UnloadAssets();
}

// --- The application

template <class... Params, class... Args>
void World::CallAll(void (Component::*callback)(Params...), Args... args) {
  // Collected as references first: a callback may destroy or switch off others on the list, and
  // those are then left out.
  std::vector<Ref<Component>> all;
  for (Component* component : FindAll<Component>()) all.emplace_back(component);
  for (const Ref<Component>& component : all)
    if (component && component->IsRunning()) Call(*component, callback, args...);
}

void World::Pause(bool paused) {
  Paused.Raise(paused);
  CallAll(&Component::OnPause, paused);
  if (paused) Left.Raise();
}

void World::Focus(bool focused) {
  Part<Attention>().isElsewhere = !focused;
  CallAll(&Component::OnFocus, focused);
  if (!focused) Left.Raise();
}

void World::Quit() { quitting = true; }

void World::EndApplication() {
  quitting = false;
  CallAll(&Component::OnQuit);
  Left.Raise();
  hasQuit = true;
}

}  // namespace engine
