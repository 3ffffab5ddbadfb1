#include "tools/survey/workers.h"

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <optional>
#include <stdexcept>
#include <thread>

namespace survey {

namespace {

struct Worker {
  size_t run;
  int answer;  // the pipe from which its figures are read
};

size_t Jobs() {
  const char* jobs = std::getenv("JOBS");
  return std::max(1, jobs ? std::atoi(jobs) : static_cast<int>(std::thread::hardware_concurrency()));
}

std::pair<pid_t, Worker> Begin(const std::vector<Run>& runs, size_t run) {
  int ends[2];
  std::fflush(stdout);
  const pid_t id = pipe(ends) == 0 ? fork() : -1;
  if (id < 0) throw std::runtime_error("can't start a process");
  if (id == 0) {
    const Figures figures = runs[run].Play();
    _exit(write(ends[1], &figures, sizeof figures) == sizeof figures ? 0 : 1);
  }
  close(ends[1]);
  return {id, {run, ends[0]}};
}

Figures End(const Worker& worker, const Run& run) {
  Figures figures;
  if (read(worker.answer, &figures, sizeof figures) != sizeof figures) {
    std::fprintf(stderr, "%s: the game crashed\n", run.Name().c_str());
    figures = {.hasComplained = true};
  }
  close(worker.answer);
  return figures;
}

}  // namespace

void PlayAll(const std::vector<Run>& runs, const std::function<void(size_t, const Figures&)>& tell) {
  std::vector<std::optional<Figures>> done(runs.size());
  std::map<pid_t, Worker> workers;
  for (size_t begun = 0, told = 0; told < runs.size();) {
    while (begun < runs.size() && workers.size() < Jobs()) workers.insert(Begin(runs, begun++));
    if (const auto ended = workers.extract(wait(nullptr))) {
      const Worker& worker = ended.mapped();
      done[worker.run] = End(worker, runs[worker.run]);
    }
    for (; told < runs.size() && done[told]; ++told) tell(told, *done[told]);
  }
}

}  // namespace survey
