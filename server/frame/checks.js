// What the fields of a request may hold. A handler sees only the fields that it names, and only after these checks:
//   { Score: whole(0, 1e6), Avatar: text(20, /^\w+\|\w+$/), Friends: optional(list(playerId, 50), []) }
import { Refusal } from './errors.js';

class Misfit {
  place = [];
}

const check = (fits) => (value) => {
  if (!fits(value)) throw new Misfit();
  return value;
};

function inside(name, read, value) {
  try {
    return read(value);
  } catch (misfit) {
    if (misfit instanceof Misfit) misfit.place.unshift(name);
    throw misfit;
  }
}

const isObject = (value) => typeof value === 'object' && value !== null && !Array.isArray(value);
const UNREADABLE = /[\0\p{Surrogate}]/u; // neither the database nor the game could take it

export const flag = check((value) => typeof value === 'boolean');
export const whole = (least = 0, most = 2 ** 31 - 1) =>
  check((value) => Number.isSafeInteger(value) && value >= least && value <= most);
export const number = (least, most) => check((value) => Number.isFinite(value) && value >= least && value <= most);
export const text = (longest, pattern = /^/) =>
  check(
    (value) => typeof value === 'string' && value.length <= longest && !UNREADABLE.test(value) && pattern.test(value),
  );
export const oneOf = (...values) => check((value) => values.includes(value));
export const playerId = text(12, /^[0-9A-Z]{12}$/);

// Absent or null gives the fallback.
export const optional =
  (read, fallback = undefined) =>
  (value) =>
    value === undefined || value === null ? fallback : read(value);

// The check for what the value is: byType({ string: text(9), number: whole() }).
export const byType = (reads) => (value) => {
  const read = reads[typeof value];
  if (!read) throw new Misfit();
  return read(value);
};

export const list = (read, longest) => (value) => {
  if (!Array.isArray(value) || value.length > longest) throw new Misfit();
  return value.map((element, index) => inside(index, read, element));
};

export function record(fields) {
  const reads = Object.entries(fields);
  return (value) => {
    if (!isObject(value)) throw new Misfit();
    const checked = {};
    for (const [name, read] of reads)
      checked[name] = inside(name, read, Object.hasOwn(value, name) ? value[name] : undefined);
    return checked;
  };
}

// An object with names of the sender's choice, as a list of [name, value].
export const entries = (readName, read, most) => (value) => {
  if (!isObject(value) || Object.keys(value).length > most) throw new Misfit();
  return Object.entries(value).map(([name, member]) => [readName(name), inside('*', read, member)]);
};

// A text that holds JSON, as the value in it.
export const json = (read, longest) => (value) => {
  const written = text(longest)(value);
  try {
    value = JSON.parse(written);
  } catch {
    throw new Misfit();
  }
  return read(value);
};

// The reader of a whole request: it refuses with the name of the first field that doesn't fit.
export function request(fields) {
  const read = record(fields);
  return (body) => {
    try {
      return read(body ?? {});
    } catch (misfit) {
      throw misfit instanceof Misfit ? new Refusal(`bad ${misfit.place.join('.') || 'request'}`) : misfit;
    }
  };
}
