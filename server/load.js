// Measures the server on this machine, in under a minute: node server/load.js [PLAYERS, an even number]
// It starts one of its own, as a second process with a database on the disk. Read it on a quiet machine.
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { Client, numbered } from './testing/client.js';
import { startProgram } from './testing/program.js';

const PLAYERS = Number(process.argv[2] ?? 1000);
const SECONDS = 4; // of each trial
const SAVE = Object.fromEntries(Array.from({ length: 100 }, (_, index) => [`KEY_${index}`, 'x'.repeat(100)]));

const folder = mkdtempSync(join(tmpdir(), 'load-'));
const limits = { connectionsPerAddress: 2 * PLAYERS, connectionsAtOnce: 2 * PLAYERS, requestsAtOnce: 1e9, roomMessagesAtOnce: 1e9 };
const settings = { login: { newAccountsPerHour: PLAYERS }, limits };
writeFileSync(join(folder, 'settings.json'), JSON.stringify(settings));
const program = await startProgram(folder);
if (!program.address) throw new Error(program.errors);

// Seconds that the server has worked: unlike the wall's, nearly the same on a busy machine.
function work() {
  const [user, system] = readFileSync(`/proc/${program.process.pid}/stat`, 'utf8').split(' ').slice(13, 15);
  return (Number(user) + Number(system)) / 100;
}

async function measured(trial) {
  const [began, worked] = [performance.now(), work()];
  const result = await trial();
  return { result, seconds: (performance.now() - began) / 1000, work: work() - worked };
}

async function logIn() {
  const game = await Client.connect(program.address);
  await game.logIn();
  return Object.assign(game, { changes: 0 });
}

const askSmall = (game) => game.ask('GET_CLOUD_DATA_REQUEST', { Key: 'KEY_1' });
function upload(game) {
  const Data = numbered((game.changes += 3) - 2, { KEY_1: game.changes, KEY_2: 0.5, KEY_3: `${game.changes}` });
  return game.ask('UPDATE_PRIVATE_DATA_V1', { Data });
}

// All players ask again and again, at most once in `pause` milliseconds. Answers how long each request took.
async function keepAsking(games, ask, pause = 0) {
  const [end, times] = [performance.now() + SECONDS * 1000, []];
  const play = async (game, index) => {
    if (pause) await sleep((pause * index) / games.length);
    for (let asked = performance.now(); asked < end; asked = performance.now()) {
      await ask(game);
      times.push(performance.now() - asked);
      if (pause) await sleep(pause - times.at(-1));
    }
  };
  await Promise.all(games.map(play));
  return times.sort((a, b) => a - b);
}

const logins = await measured(() => Promise.all(Array.from({ length: PLAYERS }, logIn)));
console.log(
  `${PLAYERS} first logins at once: ${logins.seconds.toFixed(1)} s, ${logins.work.toFixed(1)} s of work (goal 3 s)`,
);
const games = logins.result;
await Promise.all(games.map((game) => game.save(SAVE)));

for (const [what, ask, goal] of [
  ['small requests', askSmall, 10_000],
  ['uploads of three values', upload, 3000],
]) {
  const { result, seconds, work } = await measured(() => keepAsking(games, ask));
  const [byWall, byWork] = [seconds, work].map((time) => Math.round(result.length / time));
  console.log(`${what}: ${byWall} a second, ${byWork} a second of work (goal ${goal})`);
}

function tellSteady(what, { result, seconds, work }) {
  const slow = result[Math.floor(result.length * 0.99)];
  console.log(`${what}: 99 % in ${slow.toFixed(0)} ms (goal 50), ${(work / seconds).toFixed(2)} of a core`);
}
tellSteady('each saving once a second', await measured(() => keepAsking(games, upload, 1000)));

// Each player reports and saves once a second, and hears both scores as often.
async function beginMatch(game) {
  game.seat = await game.join('pvp', { Version: 1 });
  await game.seat.tell('READY_PVP');
}
const report = { Score: 2, CurHP: 900, MaxHP: 1000, Skill: [1, 2], Pos: 30 };
await Promise.all(games.map(beginMatch));
await Promise.all(games.map((game) => game.seat.tell('GAME_START')));
const fight = (game) => Promise.all([game.seat.tell('SEND_GAME_SCORE', report), upload(game)]);
tellSteady(`${PLAYERS / 2} matches, each player saving too`, await measured(() => keepAsking(games, fight, 1000)));
const deaths = await measured(() => Promise.all(games.map((game) => game.seat.tell('PLAYER_DIE'))));
const results = (await Promise.all(games.map((game) => game.seat.heard('END_GAME')))).flat();
console.log(`${results.length / 2} of them judged at once: ${deaths.seconds.toFixed(2)} s`);

program.process.kill();
await program.ended;
rmSync(folder, { recursive: true });
