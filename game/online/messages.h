// What travels between the game and its server. A request is a plain record beside the feature that sends it:
//
//   struct GiftcodeRequest {
//     static constexpr const char* NAME = "CLAIM_GIFTCODE_REQUEST";
//     using Answer = GiftcodeResponse;  // what the answer's Body is read as; without it, the MessageResponse itself
//     std::string GiftCode;
//     void Fields(engine::FieldList& f);  // none when it has no fields
//   };
#pragma once

#include <string>
#include <vector>

#include "engine/core/answer.h"
#include "engine/core/fields.h"

namespace ZD {

enum class PembrinErrorCode {
  ServerDown = -1,
  Success = 0,  // also of the error for an answer that can't be read
  Unknown = 1,
  AccountBanned = 1002,
  MultiDeviceOnline = 1003,
  FACEBOOK_ALREADY_LINK = 1004,
  CheckInternet = 1005,
  Logining = 1006,
  NotLogin = 1007,
  UpdateRequire = 1008,
  GIFTCODE_LIMITED = 2001,
  GIFTCODE_ALREADY_CLAIMED = 2002,
  GIFTCODE_INVALID = 2003,
  GIFTCODE_EXPIRED = 2004,
  GIFTCODE_OLD_VERSION = 2005,
  ForceUpdateRequire = 2006,
};

struct PembrinError {
  PembrinErrorCode Error = PembrinErrorCode::Success;
  std::string ErrorMessage;
  bool ClearData = false;  // a ban that erases the save on this device
  engine::Map<std::string, std::vector<std::string>> ErrorDetails;
  engine::Data CustomData;

  static PembrinError NoNetwork();
  std::string ToString() const;  // for the log: one line, whatever the server sent
  void Fields(engine::FieldList& f);
};
using OnError = engine::Reply<const PembrinError&>;

template <class R>
concept MessageRequest = requires { std::string(R::NAME); };

// The envelope of a request.
struct MessageData {
  std::string Name;
  bool Log = false;
  engine::Data Body;  // the request's fields, with its Name and a Log of its own

  template <MessageRequest R>
  static MessageData Of(const R& request) {
    if constexpr (requires { &R::Fields; })
      return Named(R::NAME, engine::WriteValue(request));
    else
      return Named(R::NAME, {});
  }
  static MessageData Named(std::string name, engine::Data fields);
  void Fields(engine::FieldList& f);
};

struct MessageResponse {
  std::string Name;  // of a push
  int Status = 0;
  std::string Msg;
  engine::Data Body;
  PembrinError Error;

  bool IsSuccess() const { return Status == 1; }
  void Fields(engine::FieldList& f);
};
using OnResponse = engine::Reply<const MessageResponse&>;

// Reads what the server sent: a value, or a text that holds one. False when it is nothing, or of another kind.
bool ReadMessage(const engine::Data& sent, const engine::FieldType& type, void* into, bool isText);
template <class T>
bool ReadMessage(const engine::Data& sent, T& into) {
  return ReadMessage(sent, engine::FieldTypeOf<T>(), &into, std::is_same_v<T, std::string>);
}

// What a request's sender does with its answer.
template <class R>
struct AnswerOf {
  using Type = MessageResponse;
};
template <class R>
  requires requires { typename R::Answer; }
struct AnswerOf<R> {
  using Type = typename R::Answer;
};
template <class R>
using OnAnswer = engine::Reply<const typename AnswerOf<R>::Type&>;

// A request with what waits for its outcome.
struct Exchange {
  MessageData envelope;
  OnResponse success;
  OnError error;

  template <MessageRequest R>
  static Exchange Of(const R& request, OnAnswer<R> success, OnError error) {
    if constexpr (requires { typename R::Answer; }) {
      auto read = [success, error](const MessageResponse& response) {
        typename R::Answer answer{};
        ReadMessage(response.Body, answer) ? success(answer) : error({});
      };
      return {MessageData::Of(request), read, error};
    } else {
      return {MessageData::Of(request), success, error};
    }
  }
};

}  // namespace ZD
