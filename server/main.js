// The game's server as a program. It prints "listening at ADDRESS" once it answers.
import { chmodSync, mkdirSync, statSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { Server } from './frame/server.js';

const USAGE = `node server/main.js --data FOLDER [OPTION...]
  --data FOLDER    where the database is, and a settings.json of your own
  --keep-nothing   in place of --data: for a trial
  --host ADDRESS   listens there in place of 127.0.0.1; 0.0.0.0 lets the local network in
  --ahead HOURS    its clock goes so much before the computer's
  --port NUMBER    listens at this port alone; 0 takes a free one
  --tester         every player is a tester
  --with-parent    ends when its standard input does`;

function readOptions() {
  const [text, flag] = [{ type: 'string' }, { type: 'boolean' }];
  try {
    const options = { data: text, host: text, port: text, ahead: text, tester: flag, 'keep-nothing': flag, 'with-parent': flag };
    const { values } = parseArgs({ options });
    if (values.data || values['keep-nothing']) return values;
  } catch (mistake) {
    console.error(mistake.message);
  }
  console.error(USAGE);
  process.exit(2);
}

// Nobody else may look into it.
function openFolder(folder) {
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  try {
    chmodSync(folder, statSync(folder).mode & 0o700);
  } catch (trouble) {
    console.error(`others can read the server's data: ${trouble.message}`);
  }
}

const options = readOptions();
const settings = { listen: {}, login: {} };
if (options.host) settings.listen.host = options.host;
if (options.port) settings.listen.ports = [Number(options.port)];
if (options.tester) settings.login.everyoneIsTester = true;

try {
  if (options.data) openFolder(options.data);
  const ahead = Number(options.ahead ?? 0) * 60 * 60 * 1000;
  const server = await Server.start({ folder: options.data, settings, now: () => Date.now() + ahead });
  const end = () => server.stop().then(() => process.exit(0));
  process.once('SIGINT', end).once('SIGTERM', end);
  if (options['with-parent']) process.stdin.once('end', end).once('error', end).resume(); // an error after a kill
  console.log(`listening at ${server.address}`);
} catch (trouble) {
  const why = trouble.code === 'SQLITE_BUSY' ? 'another one is running on this data' : trouble.message;
  console.error(`The server can't start: ${why}`);
  process.exit(1);
}
