// The server as a process of its own, on a free port.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { fileURLToPath } from 'node:url';

// { address, process, ended }, or { errors } when it ended without listening.
export async function startProgram(folder, ...options) {
  const main = fileURLToPath(new URL('../main.js', import.meta.url));
  const child = spawn(process.execPath, [main, '--data', folder, '--port', '0', '--with-parent', ...options]);
  const program = { process: child, ended: once(child, 'close'), errors: '' };
  child.stderr.on('data', (text) => (program.errors += text));
  const [line] = await Promise.race([once(child.stdout, 'data'), program.ended]);
  program.address = `${line}`.match(/^listening at (\S+)/)?.[1];
  return program;
}
