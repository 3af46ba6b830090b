import type { Permission } from "#common/permissions/index.ts";
import { chatTypes, type ChatType } from "#common/records/message.ts";
import type { PermissionQuery } from "#core/session/can.ts";

type Access = "read" | "write";
const key = (type: "candidates" | "users", access: Access): Permission => `messages.module.${type}.${access}`;

/** Returns the permission for a kind of chats. For those with unknown senders, the permission for candidates or for employees is enough. */
export const permissionTo = (type: ChatType, access: Access): PermissionQuery =>
  type === "unknown" ? { required: [key("candidates", access), key("users", access)], compare: "some" } : key(type, access);

/** Returns the kind of chats that the URL contains, or "unknown" for any other text. */
export const chatTypeOf = (text: string | undefined): ChatType => chatTypes.find((type) => type === text) ?? "unknown";
