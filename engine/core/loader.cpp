/*
 * Jobs wait in one queue and only the front one is worked on: a call of Continue gives it a slice
 * of time, in which its files are begun one after another as the templates settle. Once they are
 * all read, the job leaves the queue and its result goes to the state that its Load shares, or to
 * the world as the new scene. Template and Scene merely queue, so no template is begun before
 * Continue runs.
 */
#include "engine/core/loader.h"

#include <algorithm>
#include <chrono>

#include "engine/core/load_pace.h"
#include "engine/core/log.h"
#include "engine/core/nearest.h"
#include "engine/core/templates.h"
#include "engine/render/picture.h"

namespace engine {

namespace {
constexpr double SHARE = 0.008;  // seconds of a frame
const std::string SCENES = "scenes/";
}  // namespace

Load Loader::Add(Job job) {
  jobs.push_back(std::move(job));
  return Load(jobs.back().state);
}

Load Loader::Template(std::string_view path) { return Add({.files = {"templates/" + std::string(path)}, .scene = {}}); }

Load Loader::Scene(std::string_view name) {
  Job job{.files = {}, .scene = std::string(name)};
  std::string folder = SCENES + job.scene + "/";
  for (const std::string& file : templates.files.Names(folder)) job.files.push_back(folder + file);
  return Add(std::move(job));
}

void Loader::Continue() {
  if (jobs.empty() || !ContinueWith(jobs.front())) return;
  // Out of the queue before End, so Begun no longer lists these objects while they are handed
  // over.
  Job done = std::move(jobs.front());
  jobs.pop_front();
  End(done);
  // Set after End, so that whoever sees the load done also finds its object.
  done.state->progress = 1;
  done.state->done = true;
}

bool Loader::ContinueWith(Job& job) {
  using Time = std::chrono::steady_clock;
  // An hour is in effect no limit: one call then goes through the whole job.
  const double share = world.Part<LoadPace>().isAtOnce ? 3600 : SHARE;
  const auto until = Time::now() + std::chrono::duration<double>(share);
  const size_t count = job.files.size();
  bool settled = templates.Continue(share);
  while (settled && job.objects.size() < count && Time::now() < until) {
    // The number of objects begun is also the index of the next file.
    job.objects.push_back(templates.Begin(job.files[job.objects.size()]));
    settled = templates.Continue(share);
  }
  // With four files, three begun and the last half read, ready is 3 - 0.5 = 2.5 and progress
  // 0.625. Before the first file it can be negative, which the maximum below swallows; a scene
  // without files divides by 1.
  float ready = static_cast<float>(job.objects.size()) - (settled ? 0 : 1 - templates.Progress());
  job.state->progress = std::max(job.state->progress, ready / static_cast<float>(std::max<size_t>(count, 1)));
  if (!settled || job.objects.size() < count) return false;
  // A scene stays in view until the next one can be drawn whole.
  return job.scene.empty() || world.SceneName().empty() || Picture::AreAllMade();
}

void Loader::End(const Job& job) {
  if (job.scene.empty())
    job.state->object = job.objects[0];
  else if (job.files.empty())
    ComplainOfMissing(job.scene);
  else
    world.ReplaceScene(job.scene, job.objects);
}

std::vector<Object*> Loader::Begun() const {
  std::vector<Object*> all;
  for (const Job& job : jobs)
    for (Object* object : job.objects)
      if (object) all.push_back(object);
  return all;
}

void Loader::ComplainOfMissing(const std::string& scene) {
  std::vector<std::string> names;
  for (const std::string& file : templates.files.Names(SCENES)) names.push_back(file.substr(0, file.find('/')));
  LogError("there is no scene '" + scene + "'" + DidYouMean(scene, {names.begin(), names.end()}));
}

}  // namespace engine
