import { position, type Position } from "#common/records/position.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export const positions = declareDictionary<Position>({
  key: "positions",
  one: "Position",
  many: "Positions",
  record: position,
  module: "hr",
  relations: { item: ["users"] },
  joins: { users: "user" },
  keepsList: true,
});
