import { FieldValuesViewBox, groupFieldValues } from "#features/fields/public.ts";
import type { Profile } from "../hooks.ts";

/** What one holds in the company's own fields. */
export const FieldsTab = ({ item }: { item: Profile }) => <FieldValuesViewBox fieldGroups={groupFieldValues(item.fieldsValues)} />;
