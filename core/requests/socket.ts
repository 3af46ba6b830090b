import type { Socket } from "socket.io-client";
import { registry } from "../registry.ts";
import { getApiUrl } from "./address.ts";

export type SocketOptions = { extraHeaders?: Record<string, string>; [option: string]: unknown };
export type SocketConfigPlugin = { config: (options: SocketOptions) => SocketOptions };

const plugins = new Set<SocketConfigPlugin>();

/** Adds a step that prepares the socket's options each time it connects. */
export function registerSocketConfig(plugin: SocketConfigPlugin) {
  plugins.add(plugin);
  return [...plugins];
}

/** The polling socket. Live updates use the event stream; a feature that needs the socket connects it here. */
export async function connectSocket(): Promise<Socket> {
  const { io } = await import("socket.io-client");
  const options = [...plugins].reduce((held, plugin) => plugin.config(held), structuredClone(registry.socket ?? {}) as SocketOptions);
  return io(getApiUrl(), options).connect();
}
