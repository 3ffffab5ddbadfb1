// Codes that give something, once to each account.
import { HourlyCounts } from '../frame/allowance.js';
import { text, whole } from '../frame/checks.js';
import { Code, Refusal } from '../frame/errors.js';

export default function giftCodes(server) {
  const { db } = server;
  db.define(
    'giftCodes',
    'CREATE TABLE claimedCodes (code TEXT NOT NULL, account TEXT NOT NULL REFERENCES accounts, PRIMARY KEY (code, account))',
  );
  const wrong = new HourlyCounts(server);

  // Who has guessed too often learns nothing more this hour, not even of a right code.
  function lookUp(typed, account, address) {
    const { codes, wrongPerHour } = server.settings.giftCodes;
    if (wrong.of(account) >= wrongPerHour.account || wrong.of(address) >= wrongPerHour.address)
      throw new Refusal('too many wrong codes');
    const found = Object.entries(codes).find(([code]) => code.toUpperCase() === typed);
    if (found) return found[1];
    for (const who of [account, address]) wrong.add(who);
    throw new Refusal('no such code', Code.GIFTCODE_INVALID);
  }

  server.answer('CLAIM_GIFTCODE_REQUEST', { GiftCode: text(100), Version: whole() }, ({ id }, request, { address }) => {
    const code = request.GiftCode.toUpperCase();
    const { rewards, until, players = Infinity, version = 0 } = lookUp(code, id, address);
    if (request.Version < version) throw new Refusal('the game is too old', Code.GIFTCODE_OLD_VERSION);
    if (!db.run('INSERT OR IGNORE INTO claimedCodes VALUES (?, ?)', code, id))
      throw new Refusal('claimed before', Code.GIFTCODE_ALREADY_CLAIMED);
    if (until && !(server.now() < Date.parse(until))) throw new Refusal('the code has ended', Code.GIFTCODE_EXPIRED);
    if (db.get('SELECT count(*) AS claims FROM claimedCodes WHERE code = ?', code).claims > players)
      throw new Refusal('the code is used up', Code.GIFTCODE_LIMITED);
    server.gifts.give(id, rewards);
    const Rewards = Object.fromEntries(Object.entries(rewards).map(([name, value]) => [name, `${value}`]));
    return { Rewards, Owed: server.gifts.owed(id) };
  });
}
