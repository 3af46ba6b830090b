import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { eventsTypes } from "../store.ts";

export const { SingleSelectField: EventsTypesSingleSelectField, MultiSelectField: EventsTypesMultiSelectField } = sectionPickers(
  eventsTypes,
  { one: "typeId", many: "eventTypes" },
);
