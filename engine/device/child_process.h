// Another program that runs beside the game, spoken to in lines. Its errors go where the game's do, and its input ends
// when the game does, however that happens.
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace engine {

class ChildProcess {
 public:
  explicit ChildProcess(const std::vector<std::string>& command);  // no shell reads it
  ~ChildProcess();                                                 // gives it a moment to end by itself
  ChildProcess(const ChildProcess&) = delete;

  bool HasEnded() const { return pipe < 0; }  // or never started; ReadLine finds that out
  int Id() const { return id; }

  void WriteLine(const std::string& line);
  std::optional<std::string> ReadLine(double seconds = 0);  // none when no whole one comes in that time

 private:
  void ClosePipe();

  int id = 0, pipe = -1;
  std::string unread;
};

}  // namespace engine
