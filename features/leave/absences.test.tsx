// @vitest-environment jsdom
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { expect, test } from "vitest";
import { httpClient } from "#core/requests/http.ts";
import { requestUrl } from "#core/requests/HttpClient.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { useLeaveCalendarAbsences } from "./absences.ts";

// Runs the hook in a bare component against a stubbed HTTP client and compares the requested
// paths. The period filter has to displace the initial itSelf filter, or the second request would
// still ask for the user's own absences.
test("a calendar loads the user's own absences, and with a filter for a period those of everybody", async () => {
  const requestedPaths: string[] = [];
  // The stub has to be in place before rendering, because autoload sends the first request on
  // mount.
  httpClient.send = async (config) => {
    requestedPaths.push(decodeURIComponent(requestUrl(config).split("/api")[1]!));
    // The records refer to each other by id, so the name "Sick" is only found if a is joined to p
    // and p to t.
    const data = {
      leaveRequest: { a: { id: "a", policy: "p" } },
      leavePolicy: { p: { id: "p", type: "t" } },
      leavePolicyType: { t: { id: "t", name: "Sick" } },
    };
    return { config, status: 200, headers: {}, data: { data, result: ["a"], meta: { total: 1 } } };
  };
  // Kept outside the component so that the test can read the latest result and call its methods.
  let absences: ReturnType<typeof useLeaveCalendarAbsences> | undefined;
  function Calendar() {
    absences = useLeaveCalendarAbsences({ autoload: true });
    return null;
  }
  const root = createRoot(document.createElement("div"));
  root.render(
    <Provider store={createAppStore()}>
      <Calendar />
    </Provider>,
  );
  await expect.poll(() => absences?.list).toMatchObject([{ id: "a", policy: { type: { name: "Sick" } } }]);
  absences!.updateFilters({ todayAbsentDate: ["2027-03-01", "2027-03-31"] });
  // The reload is asynchronous, so the test waits for the second path before comparing.
  await expect.poll(() => requestedPaths.length).toBe(2);
  expect(requestedPaths.map((path) => path.replace(/&?(relations|orderBy|orderDir)=[^&]*/g, ""))).toEqual([
    "/leave/request?itSelf=true",
    "/leave/request?todayAbsentDate=2027-03-01,2027-03-31",
  ]);
  root.unmount();
});
