export { postKind } from "../posts.ts";
export { reactionKind } from "./reactions.ts";
export { canPublish, canReadPost, allowedOn } from "./permissions.ts";
export { type Wall, wallsFor } from "./walls.ts";
