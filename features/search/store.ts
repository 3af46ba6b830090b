/*
 * Requests search results and keeps them in a slice of the app's store. The response is turned
 * into groups with display names before it reaches the reducer, so components get one shape for
 * both response formats. The slice is registered when this module is loaded.
 */
import { createSlice } from "@reduxjs/toolkit";
import type { Id, Records } from "#common/api.ts";
import { nameFormatter } from "#core/records/personNames.ts";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { requestAction } from "#core/requests/action.ts";
import { get } from "#core/requests/requests.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { clear } from "#core/state/coreSlice.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";

type Match = { id: Id; name?: string; firstName?: string | null; lastName?: string | null; email?: string | null };
/** Results of one kind. The email address is only included if several have the same name. */
export type SearchResultGroup = { kind: string; matches: { id: Id; name: string; email?: string | null | undefined }[] };
type SearchState = { status: RequestStatus; results: SearchResultGroup[] | null };

/** Sections of the response whose results have pages, with the record kind if the section contains ids and records instead of a list. */
const kinds: Record<string, string | null> = { vacancies: null, users: "user", candidates: "candidate" };

/**
 * A section is either a plain list of matches or a list of ids with the records stored by kind.
 */
type SearchResponse = Record<string, { data: Match[] } | { result: Id[]; data: Records }>;

function groupsOf(response: SearchResponse, settings: Records[string] | undefined): SearchResultGroup[] {
  return Object.entries(response).flatMap(([kind, group]) => {
    if (!(kind in kinds)) return [];
    const recordKind = kinds[kind];
    // Following the ids keeps the order of the response: for users with the result [7, 3], it
    // reads data.user[7], then data.user[3].
    const found = "result" in group ? group.result.map((id) => group.data[recordKind!]![id] as Match) : group.data;
    // A name in the match wins. Otherwise it is formatted from the record according to the
    // settings, and vacancies without a name get an empty one.
    const nameOf = (match: Match) => match.name || (recordKind && nameFormatter(recordKind, settings)?.(match).name) || "";
    // Names are compared within one kind, so a user and a candidate with the same name don't count
    // as duplicates.
    const byName = Map.groupBy(found, nameOf);
    const matches = found.map((match) => {
      const name = nameOf(match);
      // Two matches called "Ann Lee" both get their email address; a single one gets no email
      // property.
      return { id: match.id, name, ...(byName.get(name)!.length > 1 && { email: match.email }) };
    });
    // some servers also send kinds without a match
    return matches.length > 0 ? [{ kind, matches }] : [];
  });
}

export const search = requestAction("search", async ({ text }: { text: string }, signal, getState) => {
  const { result } = await get<SearchResponse>(["search"], { params: { search: text }, signal });
  // A missing result becomes an empty list, which is shown as "not found", unlike null, which
  // means no answer yet.
  return groupsOf(result ?? {}, getState().records.settings);
});

const initialState: SearchState = { status: "unset", results: null };
const slice = createSlice({
  name: "search",
  initialState,
  reducers: {},
  // A pending request changes the status but keeps the previous results, so the list doesn't
  // flicker while typing. An aborted request changes nothing, as it is not an error to show.
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => initialState)
      .addCase(search.pending, (state) => void (state.status = "loading"))
      .addCase(search.fulfilled, (_, { payload }) => ({ status: "success", results: payload }))
      // removes the previous results, since they belong to another text
      .addCase(search.rejected, (state, { error }) => (isAbortedRequest(error) ? state : { status: "error", results: null })),
});
addToStore({ key: "search", reducer: slice.reducer });
const readSlice = sliceReader<SearchState>("search");

/**
 * Falls back to the same constant object each time, so a missing slice doesn't cause extra
 * renders.
 */
export const useSearchResults = () => useAppSelector((state) => readSlice(state) ?? initialState);
