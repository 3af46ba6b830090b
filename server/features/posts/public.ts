export { postKind } from "../posts.ts";
export { reactionKind } from "./reactions.ts";
export { mayPublish, mayReadPost, takenBy } from "./rights.ts";
export { type Wall, wallsFor } from "./walls.ts";
