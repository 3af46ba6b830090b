import { NameFormat, useSettings } from "#features/settings/public.ts";
import { nameFieldOf } from "#kit/person/nameSorting.ts";

/** By what the list is sorted so that it follows the names as they are written, which begin with the first name unless told otherwise. */
export const useNameSortField = () => nameFieldOf(useSettings().data?.["candidates.formatName"]?.toString() ?? NameFormat.firstMiddleLast);
