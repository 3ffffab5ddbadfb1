// JSON with comments, as settings and the game's tables are written.
import { readFileSync } from 'node:fs';

export const TEXT_OR_COMMENT = /("(?:[^"\\]|\\.)*")|\/\/.*|\/\*[^]*?\*\/|\ufeff/g; // or a mark of Windows' editors

export function readJson(file) {
  const written = readFileSync(file, 'utf8');
  try {
    return JSON.parse(written.replace(TEXT_OR_COMMENT, '$1'));
  } catch (mistake) {
    throw new Error(`${file}: ${mistake.message}`);
  }
}

export const isObject = (value) => value?.constructor === Object;

// Objects are joined member by member; anything else is replaced.
export function layOver(below, above) {
  if (!isObject(below) || !isObject(above)) return above;
  const joined = { ...below };
  for (const [name, value] of Object.entries(above)) joined[name] = layOver(below[name], value);
  return joined;
}
