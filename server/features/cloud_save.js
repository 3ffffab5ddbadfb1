// Takes the changes of each game's store, and what else the game reports by the way.
import { byType, entries, flag, number, optional, record, text, whole } from '../frame/checks.js';
import { Refusal } from '../frame/errors.js';

const key = text(200, /./);
// Whole numbers beyond 2^53 come as { Long: "digits" }, because JavaScript would round them.
const value = byType({
  string: text(500_000),
  number: number(-Infinity, Infinity),
  boolean: flag,
  object: record({ Long: text(20, /^-?\d+$/) }),
});
const changeNumber = text(10, /^1?\d{1,9}$/); // the game begins anew at 2,000,000,000
const numberedFields = entries(changeNumber, record({ Key: key, Val: value }), 20_000);
const withoutNumbers = (numbered) => numbered.map(([, field]) => field);

export default function cloudSave(server) {
  const { saves, sessions } = server;

  // Changes at or below the save's version are repeats, whose first answer was lost.
  server.answer('UPDATE_PRIVATE_DATA_V1', { Data: numberedFields }, ({ id }, { Data }) => {
    const version = saves.version(id);
    if (version === undefined) throw new Refusal('the whole save must come first');
    const fresh = Data.filter(([number]) => Number(number) > version).sort(([a], [b]) => a - b);
    if (fresh.length > 0) saves.change(id, Number(fresh.at(-1)[0]), withoutNumbers(fresh));
  });

  // An older save never replaces a newer one: its game gets the newer one.
  server.answer('DEVICE_UPLOAD_REQUEST', { DataVersion: whole(), Data: numberedFields }, ({ id }, upload) => {
    const { DataVersion, Data } = upload;
    if (DataVersion >= (saves.version(id) ?? 0)) return saves.replace(id, DataVersion, withoutNumbers(Data));
    sessions.push(id, 'msgAsync', { Name: 'DATA_CHANGED_RESPONSE', Status: 1, Body: saves.copy(id) });
  });

  server.answer('GET_CLOUD_DATA_REQUEST', { Key: key, Default: optional(value, null) }, ({ id }, { Key, Default }) => ({
    Data: saves.value(id, Key, Default),
  }));

  // Nothing here reads these, so they are acknowledged and not kept.
  for (const name of ['EVENT_STREAM_REQUEST', 'UPDATE_SCORE_REQUEST', 'UPDATE_DEVICE_TOKEN'])
    server.answer(name, {}, () => {});
}
