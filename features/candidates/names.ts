import { useSettings } from "#features/settings/public.ts";
import { nameFieldOf } from "#kit/person/nameSorting.ts";

/** How the company writes the names of its candidates; nothing where it has not settled that. */
export const useCandidateNameFormat = () => useSettings().data?.["candidates.formatName"]?.toString();

/** By what the list is sorted so that it follows the names as they are written. */
export const useNameSortField = () => nameFieldOf(useCandidateNameFormat());
