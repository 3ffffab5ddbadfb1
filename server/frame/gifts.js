// Gifts on their way to a player's wallet, which is on the device. Each has a number, and the game saves the highest
// that it has taken. Until that is in the server's copy of the save, every answer with gifts brings it again: so none
// is lost with an answer, and the game takes none twice.
const RECEIPT_KEY = 'GIFTS_RECEIVED_'; // and the account's id, as one save may meet several servers

// From a reward text of the game's tables: "{Gold:500}{Cash:20}".
export const giftsOf = (text) => Object.fromEntries([...text.matchAll(/{([^:]+):([^}]+)}/g)].map((pair) => pair.slice(1)));
// Of the rows { rankMax, rewards } of a ranking's table; a rankMax of 0 is no end.
export const giftsOfPlace = (bands, place) =>
  giftsOf((bands.find(({ rankMax }) => rankMax === 0 || rankMax >= place) ?? bands.at(-1)).rewards.join(''));
export const giftRows = (gifts) => Object.entries(gifts).map(([key, value]) => ({ key, value: `${value}` }));

export class Gifts {
  #db;
  #saves;

  constructor({ db, saves }) {
    this.#db = db;
    this.#saves = saves;
    db.define(
      'gifts',
      `
      CREATE TABLE gifts (
        number INTEGER PRIMARY KEY AUTOINCREMENT, account TEXT NOT NULL REFERENCES accounts,
        key TEXT NOT NULL, value TEXT NOT NULL);
      CREATE INDEX gifts_by_account ON gifts (account)`,
    );
  }

  // `gifts` are pairs of the game's reward texts: { Gold: 500 }.
  give(id, gifts) {
    for (const { key, value } of giftRows(gifts))
      this.#db.run('INSERT INTO gifts (account, key, value) VALUES (?, ?, ?)', id, key, value);
  }

  // Rows of { number, key, value }, the oldest first.
  owed(id) {
    const receipt = this.#saves.value(id, RECEIPT_KEY + id);
    if (Number.isSafeInteger(receipt)) this.#db.run('DELETE FROM gifts WHERE account = ? AND number <= ?', id, receipt);
    return this.#db.all('SELECT number, key, value FROM gifts WHERE account = ? ORDER BY number', id);
  }
}
