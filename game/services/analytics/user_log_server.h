// The chain of loggers behind Analytics: a build sends its events to the analytics service, to the log, or to both.
#pragma once

#include <memory>
#include <string>

#include "engine/core/data.h"

namespace ZD {

using LogParameters = engine::Data::Members;  // each a name with a text, a whole number or a real one

class IUserLog {
 public:
  virtual ~IUserLog() = default;
  virtual void LogEvent(const std::string& name, const LogParameters& parameters = {}) = 0;
  virtual void LogSelectContent(const std::string& content, const LogParameters& parameters = {}) = 0;
  virtual void LogScene(const std::string& sceneName) = 0;
};

namespace UserLogServer {

enum ServerType { Debug = 1, Firebase = 2 };
std::unique_ptr<IUserLog> ServerFactory(int serverTypes);
IUserLog& LogServer();  // this build's

}  // namespace UserLogServer

}  // namespace ZD
