// Gifts on their way to a player's wallet, which is on the device. Each has a number, and the game saves the highest
// that it has taken. Until that is in the server's copy of the save, every answer with gifts brings it again: so none
// is lost with an answer, and the game takes none twice. Numbers grow with the clock, because the game may have taken
// some that a restored database doesn't know.
const RECEIPT_KEY = 'GIFTS_RECEIVED_'; // and the account's id, as one save may meet several servers
const HIGHEST = 2 ** 52; // receipts are the player's word

// From a reward text of the game's tables: "{Gold:500}{Cash:20}".
export const giftsOf = (text) => Object.fromEntries([...text.matchAll(/{([^:]+):([^}]+)}/g)].map((pair) => pair.slice(1)));
// Of the rows { rankMax, rewards } of a ranking's table; a rankMax of 0 is no end.
export const giftsOfPlace = (bands, place) =>
  giftsOf((bands.find(({ rankMax }) => rankMax === 0 || rankMax >= place) ?? bands.at(-1)).rewards.join(''));
export const giftRows = (gifts) => Object.entries(gifts).map(([key, value]) => ({ key, value: `${value}` }));

export class Gifts {
  #server;
  #db;

  constructor(server) {
    this.#server = server;
    this.#db = server.db;
    this.#db.define(
      'gifts',
      `
      CREATE TABLE gifts (
        number INTEGER PRIMARY KEY AUTOINCREMENT, account TEXT NOT NULL REFERENCES accounts,
        key TEXT NOT NULL, value TEXT NOT NULL);
      CREATE INDEX gifts_by_account ON gifts (account)`,
      `
      CREATE TABLE numberedGifts (
        account TEXT NOT NULL REFERENCES accounts, number INTEGER NOT NULL, key TEXT NOT NULL, value TEXT NOT NULL,
        PRIMARY KEY (account, number));
      INSERT INTO numberedGifts SELECT account, number, key, value FROM gifts;
      DROP TABLE gifts;
      ALTER TABLE numberedGifts RENAME TO gifts`,
    );
  }

  // `gifts` are pairs of the game's reward texts: { Gold: 500 }.
  give(id, gifts) {
    const last = Math.max(this.#receipt(id), this.owed(id).at(-1)?.number ?? 0);
    let number = Math.max(this.#server.now(), last + 1);
    for (const { key, value } of giftRows(gifts))
      this.#db.run('INSERT INTO gifts VALUES (?, ?, ?, ?)', id, number++, key, value);
  }

  // Rows of { number, key, value }, the oldest first.
  owed(id) {
    this.#db.run('DELETE FROM gifts WHERE account = ? AND number <= ?', id, this.#receipt(id));
    return this.#db.all('SELECT number, key, value FROM gifts WHERE account = ? ORDER BY number', id);
  }

  #receipt(id) {
    const receipt = this.#server.saves.value(id, RECEIPT_KEY + id);
    return Number.isSafeInteger(receipt) && receipt < HIGHEST ? receipt : 0;
  }
}
