import { EventEmitter } from 'node:events';
import { connectChat } from '../areas/chat/chat';
import { World } from '../world';
import { Hub, hub } from './hub';

const END = '\u001e';

/** Any page in the same browser can connect, and an error in the listener of a socket ends the service. */
test.each([
  ['the push hub', (socket: never) => hub.connect(socket, undefined)],
  ['the chat', (socket: never) => connectChat(new World(), socket, {})],
])('%s ignores messages that it can’t read', (_name, connect) => {
  jest.spyOn(console, 'error').mockImplementation();
  const sent: string[] = [];
  const socket = Object.assign(new EventEmitter(), { send: (text: string) => sent.push(text) });
  connect(socket as never);
  const call = '{"type":1,"target":"SendMsg"';
  for (const text of ['{bad', 'null', '5', `${call}}`, `${call},"arguments":5}`, `${call},"arguments":[null]}`])
    socket.emit('message', text + END);
  expect(sent).toEqual([]);
  socket.emit('message', `{"protocol":"json","version":1}${END}`);
  expect(sent).toEqual([`{}${END}`]);
  socket.emit('close');
});

test('a push waits until its connection has shaken hands: the app would take it for a broken one', () => {
  const sent: string[] = [];
  const socket = Object.assign(new EventEmitter(), { send: (text: string) => sent.push(text) });
  const own = new Hub();
  own.connect(socket as never, '7');
  own.send('7', 'early');
  socket.emit('message', `{"protocol":"json","version":1}${END}`);
  own.send('7', 'later');
  expect(sent).toEqual([`{}${END}`, expect.stringContaining('later')]);
});
