import { FieldValuesViewBox, groupFieldValues } from "#features/fields/public.ts";
import type { Profile } from "../hooks.ts";

/** Shows the user's values of the company's custom fields. */
export const FieldsTab = ({ item }: { item: Profile }) => <FieldValuesViewBox fieldGroups={groupFieldValues(item.fieldsValues)} />;
