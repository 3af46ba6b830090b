import { NameFormat, useSettings } from "#features/settings/public.ts";
import { nameFieldOf } from "#kit/person/nameSorting.ts";

/** Returns the field that sorts by name in the company's format; by default the first name comes first. */
export const useNameSortField = () => nameFieldOf(useSettings().data?.["candidates.formatName"]?.toString() ?? NameFormat.firstMiddleLast);
