#!/usr/bin/env node
// Lays out JSON with comments so that it reads well and merges well: format_json.js FILE...
// What fits into a line stands in one, but each component and each child of an object has its own. Comments stay with
// their member, as do empty lines; numbers and texts stay as they are written.
'use strict';
const fs = require('node:fs');

const COLUMNS = 120;
const ONE_A_LINE = new Set(['"components"', '"children"']);
const TOKEN = /\s+|\/\/.*|\/\*[^]*?\*\/|"(?:[^"\\\n]|\\.)*"|[{}[\],:]|[^\s{}[\],:"/]+/y;

// A value is its text, or { open, close, members, last }, where `last` are the comments below its last member.
// A member is { key, value, above, beside, apart }.
class Reader {
  constructor(text) {
    this.tokens = [];
    let lineBreaks = 1;
    for (let at = 0; at < text.length; at = TOKEN.lastIndex) {
      TOKEN.lastIndex = at;
      const token = TOKEN.exec(text)?.[0];
      if (!token) throw new Error(`can't read line ${text.slice(0, at).split('\n').length}`);
      const blank = !token.trim();
      if (!blank) this.tokens.push({ text: token.trimEnd(), lineBreaks });
      lineBreaks = blank ? token.split('\n').length - 1 : 0;
    }
    this.tokens.reverse();
  }

  get next() {
    return this.tokens.at(-1);
  }

  take(expected) {
    const text = this.tokens.pop()?.text;
    if (!text || (expected && text !== expected)) throw new Error(`expected ${expected ?? 'more'}, found ${text}`);
    return text;
  }

  comments(sameLine = false) {
    const found = [];
    while (this.next?.text[0] === '/' && !(sameLine && this.next.lineBreaks)) found.push(this.take());
    return found;
  }

  value() {
    const open = this.take();
    const close = { '{': '}', '[': ']' }[open];
    if (!close && /^[}\],:/]/.test(open)) throw new Error(`expected a value, found ${open}`);
    if (!close) return open;
    const members = [];
    for (let carried = []; ; ) {
      const apart = members.length > 0 && this.next?.lineBreaks > 1;
      const above = [...carried, ...this.comments()];
      if (this.next?.text === close) return { open, close: this.take(), members, last: above };
      const key = open === '{' ? this.take() : null;
      if (key) this.take(':');
      above.push(...this.comments());
      const member = { key, value: this.value(), above, apart, beside: this.comments(true) };
      carried = this.comments();
      if (this.next?.text !== close) this.take(',');
      member.beside.push(...this.comments(true));
      members.push(member);
    }
  }
}

const label = (member) => (member.key ? `${member.key}: ` : '');
const hasRemarks = (member) => member.above.length > 0 || member.beside.length > 0 || member.apart;

// The value in one line; null when it must not stand in one.
function flat(value, key) {
  if (typeof value === 'string') return value;
  if (value.last.length || (ONE_A_LINE.has(key) && value.members.length > 1)) return null;
  const parts = value.members.map((member) => {
    const text = hasRemarks(member) ? null : flat(member.value, member.key);
    return text && label(member) + text;
  });
  if (parts.includes(null)) return null;
  const pad = value.open === '{' && parts.length ? ' ' : '';
  return value.open + pad + parts.join(', ') + pad + value.close;
}

// Lists of plain values and the rows of tables fill their lines; all else has a line for each member.
function broken(value, indent, isRow) {
  const inner = `${indent}  `;
  const isList = value.open === '[';
  const fills = isList ? value.members.every((member) => typeof member.value === 'string') : isRow;
  const lines = [];
  let mayJoin = false;
  value.members.forEach((member, index) => {
    const comma = index + 1 < value.members.length ? ',' : '';
    const room = COLUMNS - inner.length - label(member).length - comma.length;
    const oneLine = flat(member.value, member.key);
    const fits = typeof member.value === 'string' || (oneLine && [...oneLine].length <= room);
    const text = label(member) + (fits ? oneLine : broken(member.value, inner, isList)) + comma;
    const joins = fills && fits && !hasRemarks(member);
    if (joins && mayJoin && lines.at(-1).length + 1 + text.length <= COLUMNS) {
      lines.push(`${lines.pop()} ${text}`);
      return;
    }
    if (member.apart) lines.push('');
    lines.push(...member.above.map((comment) => inner + comment), [inner + text, ...member.beside].join('  '));
    mayJoin = fits && !member.beside.length;
  });
  lines.push(...value.last.map((comment) => inner + comment));
  return [value.open, ...lines, indent + value.close].join('\n');
}

function format(text) {
  const reader = new Reader(text);
  const above = reader.comments();
  const root = reader.value();
  const below = reader.comments();
  if (reader.next) throw new Error(`expected the end, found ${reader.next.text}`);
  return [...above, root.members?.length ? broken(root, '', false) : (flat(root) ?? broken(root, '')), ...below, ''].join('\n');
}

for (const file of process.argv.slice(2)) {
  try {
    const text = fs.readFileSync(file, 'utf8');
    const formatted = format(text);
    if (formatted !== text) fs.writeFileSync(file, formatted);
  } catch (error) {
    console.error(`${file}: ${error.message}`);
    process.exitCode = 1;
  }
}
