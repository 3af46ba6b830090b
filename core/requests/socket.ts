import type { Socket } from "socket.io-client";
import { registry } from "../registry.ts";
import { getApiUrl } from "./apiUrl.ts";

export type SocketOptions = { extraHeaders?: Record<string, string>; [option: string]: unknown };
export type SocketConfigPlugin = { config: (options: SocketOptions) => SocketOptions };

const plugins = new Set<SocketConfigPlugin>();

/** Adds a function that changes the socket's options before each connection. */
export function registerSocketConfig(plugin: SocketConfigPlugin) {
  plugins.add(plugin);
  return [...plugins];
}

/** Connects a socket for features that need one. Live updates do not: they use the event stream. */
export async function connectSocket(): Promise<Socket> {
  const { io } = await import("socket.io-client");
  const options = [...plugins].reduce((current, plugin) => plugin.config(current), structuredClone(registry.socket ?? {}) as SocketOptions);
  return io(getApiUrl(), options).connect();
}
