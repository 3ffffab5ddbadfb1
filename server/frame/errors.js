// How a request fails.

// The numbers that the game knows as PembrinErrorCode.
export const Code = Object.freeze({
  ServerDown: -1, // the only refusal after which the game sends a guaranteed request again, besides NotLogin
  Unknown: 1,
  AccountBanned: 1002,
  MultiDeviceOnline: 1003,
  FACEBOOK_ALREADY_LINK: 1004,
  NotLogin: 1007,
  UpdateRequire: 1008,
  GIFTCODE_LIMITED: 2001,
  GIFTCODE_ALREADY_CLAIMED: 2002,
  GIFTCODE_INVALID: 2003,
  GIFTCODE_EXPIRED: 2004,
  GIFTCODE_OLD_VERSION: 2005,
  ForceUpdateRequire: 2006,
});

// Thrown by a handler: nothing that it wrote or pushed counts, and the game gets this error.
export class Refusal {
  constructor(message, code = Code.Unknown, more = {}) {
    this.error = { Error: code, ErrorMessage: message, ...more };
  }
}
