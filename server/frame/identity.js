// By what games know this server, at whatever address: a key in the database, which copies and moves with the accounts.
// Whoever connects may send a challenge, and is answered with the public key and the challenge signed by it.
import { createPrivateKey, createPublicKey, generateKeyPairSync, sign } from 'node:crypto';

const KEY_BYTES = 32; // the end of the public key's DER form is the key itself

export class Identity {
  #key;
  #name;

  constructor({ db }) {
    db.define('identity', 'CREATE TABLE identity (privateKey TEXT NOT NULL)');
    if (!db.get('SELECT * FROM identity')) {
      const { privateKey } = generateKeyPairSync('ed25519');
      db.run('INSERT INTO identity VALUES (?)', privateKey.export({ type: 'pkcs8', format: 'pem' }));
    }
    this.#key = createPrivateKey(db.get('SELECT * FROM identity').privateKey);
    this.#name = createPublicKey(this.#key).export({ type: 'spki', format: 'der' }).subarray(-KEY_BYTES).toString('hex');
  }

  // The headers of an answer to that request.
  prove({ headers }) {
    const challenge = headers['peer-challenge'];
    if (!challenge) return {};
    return { 'Peer-Identity': `${this.#name} ${sign(null, Buffer.from(challenge), this.#key).toString('hex')}` };
  }
}
