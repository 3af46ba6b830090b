import { recordPickers } from "#kit/select/recordPickers.tsx";
import { hooks } from "./store.ts";

export const { SingleSelectField: PositionsSingleSelectField, MultiSelectField: PositionsMultiSelectField } = recordPickers({
  texts: "positions:components",
  one: "position",
  many: "positions",
  hooks,
});
