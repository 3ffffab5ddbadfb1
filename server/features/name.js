// The name by which others know a player. The rules are those of the game's window; testers may break them.
import { Role } from '../frame/accounts.js';
import { text } from '../frame/checks.js';
import { Refusal } from '../frame/errors.js';
import { arePiled, hasBadWord } from '../frame/words.js';

const FEWEST_LETTERS = 6;
const MOST_LETTERS = 20;
const ONLY_SEEN = /^(?:[^\p{Cc}\p{Cf}\p{Zl}\p{Zp}]|[\u200c\u200d])+$/u; // but for the joiners that some scripts need

const EMPTY = /[\p{Default_Ignorable_Code_Point}\u2800]/gu;
const LIKE_ADMIN = /[aаα@4][dԁ][mм][iіιı1l|][nпη]/i; // also in Cyrillic and Greek letters

export default function name(server) {
  function keepsRules(name) {
    const seen = name.normalize('NFKC').replace(EMPTY, '');
    const unmarked = seen.normalize('NFD').replace(/\p{M}/gu, '');
    if ([...seen].length < FEWEST_LETTERS || /\s/.test(seen) || arePiled(name)) return false;
    return !LIKE_ADMIN.test(unmarked) && !hasBadWord(server, seen);
  }

  server.answer('SET_NAME', { DisplayName: text(2 * MOST_LETTERS, ONLY_SEEN) }, (player, { DisplayName: name }) => {
    if ([...name].length > MOST_LETTERS || (player.role === Role.Player && !keepsRules(name)))
      throw new Refusal('this name is not allowed');
    server.accounts.change(player.id, { name });
  });
}
