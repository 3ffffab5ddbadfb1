// The name by which others know a player. The rules are those of the game's window; testers may break them.
import { Role } from '../frame/accounts.js';
import { text } from '../frame/checks.js';
import { Refusal } from '../frame/errors.js';
import { hasBadWord } from '../frame/words.js';

const FEWEST_LETTERS = 6;
const MOST_LETTERS = 20;
const ONLY_SEEN = /^(?:[^\p{Cc}\p{Cf}\p{Zl}\p{Zp}]|[\u200c\u200d])+$/u; // but for the joiners that some scripts need

export default function name(server) {
  function keepsRules(name) {
    const seen = name.normalize('NFKC').replace(/\p{Default_Ignorable_Code_Point}/gu, '');
    return [...name].length >= FEWEST_LETTERS && seen && !/\s|admin/i.test(seen) && !hasBadWord(server, seen);
  }

  server.answer('SET_NAME', { DisplayName: text(2 * MOST_LETTERS, ONLY_SEEN) }, (player, { DisplayName: name }) => {
    if ([...name].length > MOST_LETTERS || (player.role === Role.Player && !keepsRules(name)))
      throw new Refusal('this name is not allowed');
    server.accounts.change(player.id, { name });
  });
}
