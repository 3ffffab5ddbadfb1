// What players may not write to each other. The game has the same rules (game/online/chat/profanity_filter.h), and
// both take them from the table wordFilter.
import { createRequire } from 'node:module';
import { Refusal } from './errors.js';

export const ChatType = Object.freeze({ MESSAGE: 0, STICKER: 1 });

const MOST_LETTERS = 250;
const UNSPACED = /^[\u0e00-\u0e7f\u3040-\u9fff]/; // Thai, Japanese and Chinese put nothing between words
const UNSEEN = /[\u00ad\u200b\u200e\u200f\u202a-\u202e\u2060-\u2069\ufeff]/g; // they hide words, or turn a line round

// Of the marks above and below a letter two stay, however they are joined: more would cover the lines around it.
const TOO_MANY_MARKS = /((?:\p{Mn}[\u200c\u200d]*){2})(?:\p{Mn}[\u200c\u200d]*)+/gu;

let rules; // made at the first use

function rulesOf(server) {
  if (rules) return rules;
  const { lists, domains } = server.table('wordFilter');
  const words = lists.flatMap((name) => createRequire(import.meta.url)(`naughty-words/${name}.json`));
  const anyOf = (fits) =>
    words
      .filter(fits)
      .sort((a, b) => b.length - a.length)
      .map((word) => word.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'))
      .join('|') || '(?!)';
  const whole = anyOf((word) => !UNSPACED.test(word) && [...word].length >= 3);
  const anywhere = anyOf((word) => UNSPACED.test(word) && word.length >= 2);
  const letter = '[a-z\\u00c0-\\u0dff\\u1e00-\\u1fff\\uac00-\\ud7a3]';
  return (rules = {
    badWord: new RegExp(`(?<!${letter})(?:${whole})(?!${letter})|${anywhere}`, 'gi'),
    link: new RegExp(`://|^www\\.|\\w\\.(?:${domains.join('|')})(?![a-z])`, 'i'),
  });
}

export const arePiled = (text) => text.search(TOO_MANY_MARKS) >= 0;

const stars = (text) => '*'.repeat([...text].length);

export const hasBadWord = (server, text) => text.replace(UNSEEN, '').search(rulesOf(server).badWord) >= 0;

// The text or the sticker's number of a chat line, as others get it.
export function cleanLine(server, type, msg, { allowsLinks = false } = {}) {
  if (type === ChatType.STICKER) {
    if (!/^\d{1,3}$/.test(msg)) throw new Refusal('no sticker');
    return msg;
  }
  const line = msg.replace(UNSEEN, '').replace(TOO_MANY_MARKS, '$1').replace(/[\p{Cc}\u2028\u2029]/gu, ' ').trim();
  if (!line || [...line].length > MOST_LETTERS) throw new Refusal('the line is empty or too long');
  const { badWord, link } = rulesOf(server);
  const masked = line.replace(badWord, stars);
  return allowsLinks ? masked : masked.replace(/[!-~]+/g, (word) => (link.test(word) ? stars(word) : word));
}
