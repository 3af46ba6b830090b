import { position, type Position } from "#common/records/position.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";
import type { Dictionary } from "#kit/dictionary/dictionary.ts";

export const positions = entityStore({
  key: "positions",
  path: "/positions",
  entity: "position",
  relations: { item: ["users"] },
  joins: { users: "user" },
  saved: { list: ["search", "orderBy", "orderDir"], when: { permissions: ["positions.module.read"], module: "hr" } },
});

export const hooks = entityHooks<Position>(positions);
export const { useList: usePositionsList, useItem: usePosition, useResponse: usePositionsResponse } = hooks;

export const positionsDictionary: Dictionary<Position> = { key: "positions", one: "Position", many: "Positions", record: position, hooks };
