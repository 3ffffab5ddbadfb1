// The HTTP side: form posts of logged-in players, and pages for all.
import { isIP, isIPv6 } from 'node:net';
import { Code, Refusal } from './errors.js';
import { Caller } from './turns.js';

// Any web page can call a server on this machine. Browsers name their Origin, or a host that isn't ours.
export function isFromGame({ headers }, { hostNames }) {
  const host = (headers.host ?? '').replace(/:\d+$/, '').replace(/^\[(.*)\]$/, '$1');
  const isOurs = hostNames.some((name) => name.toLowerCase() === host.toLowerCase());
  return headers.origin === undefined && (isIP(host) !== 0 || isOurs);
}

// Whom all limits by address count: an IPv4 address, or an IPv6 network of 64 bits, for a home has 2^64 addresses. Some
// proxies write the caller's port behind it, which is another one at each call.
export function callerOf({ headers = {}, socket }, { behindProxy }) {
  const told = behindProxy ? headers['x-forwarded-for']?.split(',').at(-1).trim() : undefined;
  const bare = told?.replace(/^\[(.*)\](:\d+)?$/, '$1').replace(/^([\d.]+):\d+$/, '$1');
  const address = isIP(bare) ? bare : socket.remoteAddress;
  if (!isIPv6(address) || address.startsWith('::ffff:')) return address; // which is an IPv4 one
  const [head, tail = ''] = address.split('::').map((part) => part.split(':'));
  const zeros = Array(Math.max(0, 8 - head.length - tail.length)).fill('0');
  return [...head, ...zeros, ...tail].slice(0, 4).join(':');
}

export function serveWeb(server, request, response) {
  const send = (status, value) =>
    response.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(value));
  const refuse = (status, message) => send(status, { Status: 0, Error: new Refusal(message).error });
  if (!isFromGame(request, server.settings)) return refuse(403, 'only for the game');
  const route = server.routes.get(`${request.method} ${request.url.split('?')[0]}`);
  if (!route) return refuse(404, 'unknown request');

  readForm(request, server.settings.limits.formBytes, (form) => {
    const handle = () => route.handle(admit(server, request, route), route.read(form));
    const answer = (value) => send(200, value);
    const fail = (error) => send(200, { Status: 0, Error: error });
    server.turns.take(request, new Caller(callerOf(request, server.settings)), () => server.serve(route, handle, answer, fail));
  });
}

// Answers the player, where the route needs one. Requests count for their account, and without one for their address.
function admit({ accounts, settings, allowances }, request, route) {
  const player = accounts.findBySecret(request.headers.authorization?.match(/^Bearer (\S+)$/)?.[1]);
  if (!allowances.take('posts', player?.id ?? callerOf(request, settings)))
    throw new Refusal('too many requests', Code.ServerDown);
  if (route.beforeLogin) return undefined;
  if (!player) throw new Refusal('not logged in', Code.NotLogin);
  accounts.refuseIfBanned(player);
  return player;
}

function readForm(request, mostBytes, take) {
  const pieces = [];
  let bytes = 0;
  request.on('data', (piece) => ((bytes += piece.length) > mostBytes ? request.destroy() : pieces.push(piece)));
  request.on(
    'end',
    () => bytes <= mostBytes && take(Object.fromEntries(new URLSearchParams(`${Buffer.concat(pieces)}`))),
  );
}
