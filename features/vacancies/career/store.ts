import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import type { ApiEnvelope, Id, Records } from "#common/api.ts";
import type { Employment } from "#common/records/employment.ts";
import type { Location } from "#common/records/location.ts";
import type { Vacancy } from "#common/records/vacancy.ts";
import { joinRecord, type Joined } from "#core/records/join.ts";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { httpClient } from "#core/requests/http.ts";
import { addToStore, partReader } from "#core/state/stores.ts";

// What strangers see is kept apart from the records of the staff pages: a colleague who is signed in must see here
// exactly what everybody does.

/** A vacancy as far as it is public. */
export type CareerVacancy = { id: Id; name: string } & Joined<
  Partial<Omit<Vacancy, "id" | "name">>,
  {
    locations: Pick<Location, "id" | "name" | "country" | "city" | "postalCode" | "address">[];
    employments: Pick<Employment, "id" | "name">[];
  }
>;

type Reply<Result> = ApiEnvelope<Result> & { data: Records & { settings: Record<string, { value: string }> } };
type CareerState = {
  page: number;
  perPage: number;
  total: number;
  ids: Id[];
  status: RequestStatus;
  /** How it stands with single vacancies. Those that are gone are closed by now, or never were. */
  statuses: Record<Id, RequestStatus | "gone">;
  records: Records;
  settings: Record<string, { value: string }>;
  /** The newest request of the list; what an older one brings is not looked at. */
  request?: string;
};

const path = "/vacancies/x/career";
export const loadCareerList = requestAction(
  "vacancies/public/list",
  async ({ page, perPage }: Pick<CareerState, "page" | "perPage">, signal) => {
    const params = { page: page + 1, perPage };
    return (await httpClient.get<Reply<Id[]>>(path, { params, signal })).data;
  },
);
export const loadCareerVacancy = requestAction(
  "vacancies/public/item",
  async (id: Id, signal) => (await httpClient.get<Reply<Id>>(`${path}/${encodeURIComponent(id)}`, { signal, background: true })).data,
);

const initialState: CareerState = {
  page: 0,
  perPage: 10,
  total: 0,
  ids: [],
  status: "unset",
  statuses: {},
  records: {},
  settings: {},
};

/** Each reply brings its records whole: a fact that is public no more goes. */
function take(state: CareerState, { data: { settings, ...records } }: Reply<unknown>) {
  for (const [kind, found] of Object.entries(records)) state.records[kind] = { ...state.records[kind], ...found };
  state.settings = settings;
}

const slice = createSlice({
  name: "vacanciesPublic",
  initialState,
  reducers: {
    touchPagination: (state, { payload }: PayloadAction<{ page?: number; perPage?: number }>) => void Object.assign(state, payload),
  },
  extraReducers: (builder) =>
    builder
      .addCase(loadCareerList.pending, (state, { meta }) => void Object.assign(state, { status: "loading", request: meta.requestId }))
      .addCase(loadCareerList.fulfilled, (state, { payload, meta }) => {
        if (state.request !== meta.requestId) return;
        take(state, payload);
        Object.assign(state, { status: "success", ids: payload.result, total: payload.meta?.total ?? 0 });
        // the last page may have gone with the vacancies that were on it
        state.page = Math.min(state.page, Math.max(0, Math.ceil(state.total / state.perPage) - 1));
      })
      .addCase(loadCareerList.rejected, (state, { error, meta }) => {
        if (state.request === meta.requestId && !isAbortedRequest(error)) state.status = "error";
      })
      .addCase(loadCareerVacancy.pending, (state, { meta }) => void (state.statuses[meta.arg] = "loading"))
      .addCase(loadCareerVacancy.fulfilled, (state, { payload, meta }) => {
        take(state, payload);
        state.statuses[meta.arg] = "success";
      })
      .addCase(loadCareerVacancy.rejected, (state, { error, meta, payload }) => {
        if (isAbortedRequest(error)) return;
        const { code, fields } = firstError(payload) ?? {};
        state.statuses[meta.arg] = code === 404 ? "gone" : "error";
        // it is known all the same whose it was, and whether there are others
        if (fields?.settings) state.settings = fields.settings as CareerState["settings"];
      }),
});

export const { touchPagination } = slice.actions;
addToStore({ key: slice.name, reducer: slice.reducer });

const readPart = partReader<CareerState>(slice.name);
export const readCareer = (state: Parameters<typeof readPart>[0]) => readPart(state) ?? initialState;

const joins = { locations: "location", employments: "employment" };
export const careerVacancy = ({ records }: CareerState, id: Id | undefined) =>
  joinRecord(records, "vacancy", id, joins) as CareerVacancy | undefined;
