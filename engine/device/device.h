// What the game may ask of the device it runs on, and doors to other applications.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/answer.h"

namespace engine {

class World;

class Device {
 public:
  static std::unique_ptr<Device> MakeLocal(World& world);
  virtual ~Device() = default;

  virtual int MemoryMb() const = 0;
  virtual std::string Language() const = 0;  // "en" or "pt_BR"; empty when unknown
  virtual std::string Model() const = 0;
  virtual std::string System() const = 0;
  virtual std::string Id() const = 0;             // the same in every run on this device
  virtual std::string AdvertisingId() const = 0;  // empty when there is none
  virtual bool IsOnline() const = 0;

  virtual void CopyText(const std::string& text) = 0;  // to the clipboard
  // Opens a web page, a mail to write or a link of another application. False when nothing here takes it.
  virtual bool OpenLink(const std::string& link) = 0;
  // Offers a text to other applications. A desktop has no list of them: the text goes to the clipboard.
  virtual void Share(const std::string& subject, const std::string& text) = 0;
  // Asks for a review inside the game. The answer is false where the device can't.
  virtual void AskForReview(Reply<bool> reply) = 0;
};

// "mailto:..." with subject and text as mail programs expect them.
std::string MailLink(std::string_view address, std::string_view subject, std::string_view text);

}  // namespace engine
