// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { httpClient } from "#core/requests/http.ts";
import { useExternalSurvey } from "./useExternalSurvey.ts";

// React looks for this flag when `act` is used and logs a warning if it is not set.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test("loading a survey again removes the error of the first attempt", async () => {
  // Only the request made on mounting is rejected. Later calls fall through to the implementation,
  // which returns a survey.
  httpClient.send = vi
    .fn<typeof httpClient.send>()
    .mockRejectedValueOnce({ code: "ERR_NETWORK" })
    .mockImplementation(async (config) => ({
      config,
      status: 200,
      headers: {},
      data: { data: { name: "First days", fields: [] }, result: null },
    }));
  // Assigned on every render, so that the assertions see the latest state of the hook and not the
  // one from the first render.
  let survey: ReturnType<typeof useExternalSurvey>;
  function Page() {
    survey = useExternalSurvey("token");
    return null;
  }
  const root = createRoot(document.createElement("div"));
  await act(async () => root.render(<Page />));
  expect(survey!).toMatchObject({ error: { name: "error" } });
  await act(() => survey.load());
  expect(survey!).toMatchObject({ item: { name: "First days" }, error: undefined });
  await act(async () => root.unmount());
});
