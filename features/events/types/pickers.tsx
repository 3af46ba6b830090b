import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { eventsTypes } from "../store.ts";

export const { SingleSelectField: EventsTypesSingleSelectField, MultiSelectField: EventsTypesMultiSelectField } = sectionPickers(
  eventsTypes,
  // default names of the form fields for one and for several types
  { one: "typeId", many: "eventTypes" },
);
