/*
 * Runs the career store against a started server with demo data, to prove that the public and the
 * internal copy of a vacancy stay apart. A recruiter signs in and loads the public list, then the
 * full record and the public vacancy again. The salary must be hidden on the server before these
 * last two requests, so that they differ.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { vacancy } from "#common/records/vacancy.ts";
import { addHttpInterceptors } from "#core/requests/http.ts";
import { authActions } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import type { RootState } from "#core/state/hooks.ts";
import { openPage } from "#core/testing/page.ts";
import { createDemo } from "#server/demo/index.ts";
import { startServer, type RunningService } from "#server/start.ts";
import { vacancies } from "../store.ts";
import { careerVacancy, loadCareerList, loadCareerVacancy, readCareer } from "./store.ts";

let running: RunningService;
beforeAll(async () => {
  running = await startServer();
  await createDemo(running.service, "demo");
});
afterAll(() => running.close());

test("a colleague who is signed in sees on the career page what strangers see, also after a fact was hidden", async () => {
  openPage(running.url);
  const store = createAppStore();
  // Reads the token on each request, so those after the login carry it.
  addHttpInterceptors({
    request(config) {
      config.headers.set("Authorization", `Bearer ${store.getState().auth.token}`);
      return config;
    },
  });
  await store.dispatch(authActions.login({ email: "recruiter@vorkan.test", password: "demo", rememberMe: true }));
  const { store: service } = running.service.tenants.default!;
  const [{ id } = { id: "" }] = service.find(vacancy, "name = 'Backend engineer' AND isPublished");
  // Reads the state anew on each call, so it serves both before and after the change.
  const shown = () => careerVacancy(readCareer(store.getState() as RootState), id)!;

  // `unwrap` turns a failed request into a rejection, which ends the test here and not at a later
  // comparison.
  await store.dispatch(loadCareerList({ page: 0, perPage: 10 })).unwrap();
  expect(readCareer(store.getState() as RootState)).toMatchObject({ status: "success", ids: expect.arrayContaining([id]) });
  expect(shown()).toMatchObject({ cashSalaryMin: 3000, locations: [{ name: "Kyiv", city: "Київ" }], employments: [{ name: "Full time" }] });

  service.update(vacancy, id, { publicSalary: false });
  // Loads the full record as a colleague, so that the store has values which the public view must
  // not pick up.
  await store.dispatch(vacancies.store.item.requests.item({ id, relations: ["steps"] })).unwrap();
  await store.dispatch(loadCareerVacancy(id)).unwrap();
  // Without this check, the next two could pass just because the internal values never reached the
  // store.
  expect(store.getState().records.vacancy![id]).toMatchObject({ cashSalaryMin: 3000, note: expect.any(String) });
  expect(shown()).not.toHaveProperty("cashSalaryMin");
  expect(shown()).not.toHaveProperty("note");
});
