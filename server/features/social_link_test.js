import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testServer } from '../testing/test_server.js';

const link = (game, AccessToken) => game.ask('FB_LINK_REQUEST_V2', { AccessToken });

test('only a token that its issuer vouches for links, or hands an account over', async (t) => {
  const server = await testServer(t);
  const [ada, device, bob] = [
    await server.player({ zone: 9 }),
    await server.player({ zone: 1 }),
    await server.player(),
  ];
  await assert.rejects(link(ada, 'of-ada'), /links no accounts/);
  assert.equal(server.remote.values().On_Syn_FB, 'false');
  await server.openSocialNetwork();
  assert.equal(server.remote.values().On_Syn_FB, 'true');
  await assert.rejects(link(ada, 'forged'), /not good/);

  assert.equal((await link(ada, 'of-ada')).LinkType, 0);
  assert.equal((await link(ada, 'of-ada')).LinkType, 2);
  await link(bob, 'of-bob');
  await assert.rejects(link(bob, 'of-ada'), { Error: 1004 });

  const handed = await link(device, 'of-ada');
  assert.deepEqual([handed.LinkType, handed.PembrinId, handed.Data], [1, ada.id, { zone: 9 }]);
  await ada.closed;
  assert.deepEqual(await device.ask('GET_CLOUD_DATA_REQUEST', { Key: 'zone' }), { Data: 9 });
  assert.equal((await (await server.connect(handed.Secret)).logIn()).PembrinId, ada.id);
});
