/*
 * Keeps the query and the latest response of a simulated list. Each update goes through `request`,
 * which merges the change into the query, reports "loading" and, after the delay, filters, sorts
 * and cuts the fixed set of people. Until then, the previous rows remain in place.
 */
import { useState } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { PagedList } from "../ListPage.tsx";
import { makePeople, type Person } from "./records.ts";

const everybody = makePeople(148);

/** Simulates a feature's list hook with a response time of half a second. */
export function useEmployees(): PagedList<Person> & { updateFilters: (filters: object) => void } {
  const [state, setState] = useState({
    search: "",
    filters: {} as Record<string, unknown>,
    orderBy: "updated_at",
    orderDir: "desc" as "asc" | "desc",
    page: 0,
    perPage: 25,
  });
  const [status, setStatus] = useState<RequestStatus>("success");
  // Matches the initial query without a request, because `makePeople` returns the newest records
  // first.
  const [response, setResponse] = useState({ list: everybody.slice(0, 25), total: everybody.length });

  function request(change: Partial<typeof state> = {}) {
    // The timer works with this merged copy, because `state` keeps its old values until the next
    // render.
    const next = { ...state, ...change };
    setState(next);
    setStatus("loading");
    const { search, filters, orderBy, orderDir, page, perPage } = next;
    setTimeout(() => {
      const matches = ({ name, role }: Person) =>
        name.toLowerCase().includes(search.toLowerCase()) && (!filters.role || filters.role === role);
      // The column sorts by "updated_at", but the record calls it `updatedAt`. Other sorting names
      // equal their property.
      const property = (orderBy === "updated_at" ? "updatedAt" : orderBy) as keyof Person;
      // `filter` returns a new array, so sorting does not reorder `everybody`.
      const found = everybody.filter(matches).sort((a, b) => a[property].localeCompare(b[property]) * (orderDir === "asc" ? 1 : -1));
      setResponse({ list: found.slice(page * perPage, (page + 1) * perPage), total: found.length });
      setStatus("success");
    }, 500);
  }
  return {
    ...state,
    ...response,
    status,
    load: () => request(),
    // Starts at the first page again, because the new result may have fewer pages.
    updateSearch: (search) => request({ search, page: 0 }),
    updateFilters: (filters) => request({ filters: filters as Record<string, unknown>, page: 0 }),
    // Reverses only an ascending order of the same field. Another field, or a descending one,
    // starts ascending.
    updateOrder: ({ field }) => request({ orderBy: field, orderDir: field === state.orderBy && state.orderDir === "asc" ? "desc" : "asc" }),
    changePage: (page) => request({ page }),
    changeRowsPerPage: (perPage) => request({ perPage, page: 0 }),
  };
}
