import type { Permission } from "#common/permissions/index.ts";
import { chatTypes, type ChatType } from "#common/records/message.ts";
import type { PermissionQuery } from "#core/session/can.ts";

type Deed = "read" | "write";
const key = (type: "candidates" | "users", deed: Deed): Permission => `messages.module.${type}.${deed}`;

/** What it takes to read or write chats of a kind. Those with strangers are for everybody who writes with anybody. */
export const permissionTo = (type: ChatType, deed: Deed): PermissionQuery =>
  type === "unknown" ? { required: [key("candidates", deed), key("users", deed)], compare: "some" } : key(type, deed);

/** Returns the kind of chats in an address. */
export const chatTypeOf = (text: string | undefined): ChatType => chatTypes.find((type) => type === text) ?? "unknown";
