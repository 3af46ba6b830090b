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
  const [answer, setAnswer] = useState({ list: everybody.slice(0, 25), total: everybody.length });

  function ask(change: Partial<typeof state> = {}) {
    const next = { ...state, ...change };
    setState(next);
    setStatus("loading");
    const { search, filters, orderBy, orderDir, page, perPage } = next;
    setTimeout(() => {
      const fits = ({ name, role }: Person) =>
        name.toLowerCase().includes(search.toLowerCase()) && (!filters.role || filters.role === role);
      const property = (orderBy === "updated_at" ? "updatedAt" : orderBy) as keyof Person;
      const found = everybody.filter(fits).sort((a, b) => a[property].localeCompare(b[property]) * (orderDir === "asc" ? 1 : -1));
      setAnswer({ list: found.slice(page * perPage, (page + 1) * perPage), total: found.length });
      setStatus("success");
    }, 500);
  }
  return {
    ...state,
    ...answer,
    status,
    load: () => ask(),
    updateSearch: (search) => ask({ search, page: 0 }),
    updateFilters: (filters) => ask({ filters: filters as Record<string, unknown>, page: 0 }),
    updateOrder: ({ field }) => ask({ orderBy: field, orderDir: field === state.orderBy && state.orderDir === "asc" ? "desc" : "asc" }),
    changePage: (page) => ask({ page }),
    changeRowsPerPage: (perPage) => ask({ perPage, page: 0 }),
  };
}
