// Serves the game's tests (game/online/test_server.h), one after the other, so that Node starts once for them all.
// Each line of the input is a text in JSON: the body of an async function, which sees `server`, `DAY`,
// `start(options)`, `stop()` and `kept`. Each is answered by a line { value } or { error }.
import { createInterface } from 'node:readline';
import { DAY } from '../frame/calendar.js';
import { startTestServer } from './test_server.js';

const AsyncFunction = (async () => {}).constructor;
let server;
let kept = {}; // for what a test needs in a later line, such as other players

async function start(options) {
  kept = {};
  server = await startTestServer(options);
  return server.address;
}

async function stop() {
  await server.stop();
  return server.faults;
}

for await (const line of createInterface({ input: process.stdin })) {
  try {
    const run = new AsyncFunction('server', 'DAY', 'start', 'stop', 'kept', JSON.parse(line));
    console.log(JSON.stringify({ value: await run(server, DAY, start, stop, kept) }));
  } catch (trouble) {
    console.log(JSON.stringify({ error: `${trouble.stack ?? JSON.stringify(trouble)}` }));
  }
}
process.exit(0);
