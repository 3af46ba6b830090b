// Measures the service with many records, and then the built client. The first lists are compared with a minimal HTTP
// server that returns the same response from the same database. Requests alternate between both, so that a busy
// machine affects both equally.
import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync } from "node:fs";
import { Agent, get } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { file } from "#common/records/file.ts";
import { knowledgeArticle, knowledgeContent } from "#common/records/knowledge.ts";
import { position } from "#common/records/position.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { createDemo } from "#server/demo/index.ts";
import { startServer } from "#server/start.ts";
import { insertCandidates } from "./bench-candidates.ts";
import { insertComments } from "./bench-comments.ts";
import { insertEvents } from "./bench-events.ts";
import { fillBoards, type Boards } from "./bench-hirings.ts";
import { insertInventories } from "./bench-inventories.ts";
import { insertChats } from "./bench-messages.ts";
import { insertPeople } from "./bench-people.ts";
import { timePublishing, insertPosts } from "./bench-posts.ts";
import { insertProcesses } from "./bench-processes.ts";
import { insertQuizResults } from "./bench-quizzes.ts";
import { timeReport } from "./bench-reports.ts";
import { insertSurveyResults } from "./bench-surveys.ts";
import { installBrowser } from "./browser.ts";
import { buildClient } from "./build.ts";

// At the beginning, because the client is measured last.
await installBrowser();

/**
 * Holds all data of this run and is deleted after both servers have stopped.
 */
const folder = mkdtempSync(join(tmpdir(), "vorkan-bench-"));
const articles: string[] = [];
/**
 * `fill` assigns this and `commentIds`, so both may be read only after it has finished.
 */
let boards!: Boards;
let commentIds!: ReturnType<typeof insertComments>;
/**
 * The order matters from here: the data is complete and its server closed before the two processes
 * start, and signing in needs the running service.
 */
const database = await fill();
/**
 * Port 0 lets the system choose a free port, which `start` learns from the printed URL.
 */
const service = await start("../server/main.ts", [], { PORT: "0", VORKAN_DATA: folder, DEMO_PASSWORD: "bench" });
const bare = await start("bench-bare.ts", [database]);
const token = await signIn();

const byName = "orderBy=name&orderDir=ASC";
/**
 * Each entry builds the query from the round number. The same query goes to both servers, so their
 * times are comparable.
 */
const lists = {
  plain: () => "orderBy=updated_at&orderDir=DESC",
  "sorted by name": () => byName,
  searched: () => `${byName}&search=${encodeURIComponent("дизайн")}`,
  // A new search for each request, to avoid cached results.
  "typing a search": (round: number) => `${byName}&search=${encodeURIComponent(`дизайн ${100 + (round % 900)}`)}`,
};

console.log("A list page of 25 out of 100,000 records, one request at a time:");
for (const [name, query] of Object.entries(lists)) {
  const serviceTimer = timer((round) => `${service.url}/api/positions?page=1&perPage=25&${query(round)}`, {
    Authorization: `Bearer ${token}`,
  });
  const bareTimer = timer((round) => `${bare.url}/?${query(round)}`, {});
  // 40 rounds of 50 make 2,000 requests to each server, and the server that begins changes with
  // every round.
  for (let round = 0; round < 40; round += 1)
    for (const server of round % 2 ? [serviceTimer, bareTimer] : [bareTimer, serviceTimer]) await server.run(50);
  const [serviceTimes, bareTimes] = [serviceTimer.result(), bareTimer.result()];
  console.log(
    `  ${name.padEnd(16)}${serviceTimes.perSecond.toFixed(0).padStart(6)}/s   p50 ${serviceTimes.p50.toFixed(2)} ms   p99 ${serviceTimes.p99.toFixed(2)} ms` +
      `   bare server: p50 ${bareTimes.p50.toFixed(2)} ms   ratio ${(serviceTimes.p50 / bareTimes.p50).toFixed(2)}`,
  );
}

const latest = "page=1&perPage=25&orderBy=updated_at&orderDir=DESC&relations=users,user";
/**
 * At 25 per page, page 195 skips 4,850 files, which shows the cost of a position far down the
 * list.
 */
const requests = {
  "page of files": `files?navigation=home&${latest}`,
  "last files": `files?navigation=home&${latest.replace("page=1", "page=195")}`,
  "searched files": `files?navigation=home&${latest}&search=${encodeURIComponent("звіт 42")}`,
  "index of a file": "files?navigation=home&orderBy=name&orderDir=ASC&index=4321",
};
console.log("Out of 5,000 files:");
for (const [name, path] of Object.entries(requests)) await measure(name, () => path);

const withTen = "relations=role,department,position,level,location,employment,gender,tags,skills_ranges,contacts";
/**
 * For the single person only: the ten relations of the list plus those that a full profile loads.
 */
const withAll = `${withTen},timetable,supervisor_user,subordinate_users,portfolios,educations,children,fields_values,files,tokens,notifications_settings`;
const ofPeople = `users/common?page=1&perPage=25&${withTen}`;
/**
 * The id is fetched once here, outside the measured requests.
 */
const person = `users/common/${await idOfPerson()}?${withAll}`;
console.log("Out of 10,000 employees:");
await measure("page of people", () => `${ofPeople}&orderBy=updated_at&orderDir=DESC`);
await measure("searched people", () => `${ofPeople}&orderBy=first_middle_last&orderDir=ASC&search=${encodeURIComponent("Їжак")}`);
await measure("next birthdays", () => `${ofPeople}&orderBy=birth_date&orderDir=ASC`);
await measure("one person", () => person);

const vacancies = "vacancies/common?page=1&perPage=25&relations=department,feedback";
console.log("Out of 10,000 vacancies:");
await measure("default order", () => `${vacancies}&orderBy=status&orderDir=DESC`);
await measure("sorted by name", () => `${vacancies}&${byName}`);
await measure(
  "searched",
  (round) => `${vacancies}&orderBy=status&orderDir=DESC&search=${encodeURIComponent(`дизайн ${10 + (round % 90)}`)}`,
);
await measure("career page", () => "vacancies/x/career?page=1&perPage=10");

const candidates = "candidates/common?page=1&perPage=25&relations=linked_vacancies.*,users,tags,associated_user,contacts";
const newest = `${candidates}&orderBy=updated_at&orderDir=DESC`;
const offer = await idOfOffer();
console.log("Out of 100,000 candidates:");
await measure("default order", () => newest);
await measure("sorted by name", () => `${candidates}&orderBy=first_middle_last&orderDir=ASC`);
// The 500 rounds search for the numbers 100 to 599, so no search is repeated.
await measure("searched", (round) => `${newest}&search=${encodeURIComponent(`їжак ${100 + (round % 900)}`)}`);
// Round 7 searches for "067 1007": the padding keeps three digits after the 1, and %20 is the
// space.
await measure("by the phone", (round) => `${newest}&search=067%201${String(round % 1000).padStart(3, "0")}`);
await measure("on one step", () => `${newest}&stepIds=${offer}`);

/**
 * Returns a function, because `compare` calls it again for each request.
 */
const board = (id: string) => () => `candidates/steps?vacancyId=${id}&relations=linkedVacancy`;
// `fillBoards` adds hirings to the vacancies on page 20. Those on page 21 have none.
const oldest = (page: number) => () => `${vacancies.replace("page=1", `page=${page}`)}&orderBy=created_at&orderDir=ASC`;
console.log("Out of 100,000 hirings:");
await compare("first load of a board with 5,000 candidates", board(boards.many), "with 300", board(boards.few));
await compare("page of vacancies with their hirings counted", oldest(20), "without any", oldest(21));

const results = "surveys/results?page=1&perPage=25&relations=surveys,candidates,users,answers";
const latestResults = `${results}&orderBy=created_at&orderDir=DESC`;
/**
 * The form comes from the demo company and is looked up by its title.
 */
const pulse = await idOfForm("Pulse of the month");
console.log("Out of 100,000 results of forms:");
await measure("default order", () => latestResults);
await measure("sorted by form", () => `${results}&orderBy=survey&orderDir=ASC`);
await measure("searched", (round) => `${latestResults}&search=${encodeURIComponent(`їжак ${100 + (round % 900)}`)}`);
await measure("of one form", () => `${latestResults}&surveysIds=${pulse}`);
// Comes after the other requests about forms, because it creates links for all employees and would
// change what they measure.
await timeFormLinks(pulse);

/**
 * The year and month in UTC, such as "2031-04". Day 28 exists in every month, so the range below
 * is always valid.
 */
const month = new Date().toISOString().slice(0, 7);
// `today` is the service's name for the first and last day.
const days = `today=${month}-01,${month}-28&relations=type,children`;
/**
 * With 20 rounds two are dropped as warm-up, and the p99 of the remaining 18 is simply the
 * slowest.
 */
const fewRounds = 20;
console.log("Out of 100,000 events and 5,000 series:");
await measure("own events", () => `events?${days}`);
await measure("own series", () => `events/recurrence?${days}`);
await measure("all events", () => `events?${days}&itSelf=false`, fewRounds);
await measure("all series", () => `events/recurrence?${days}&itSelf=false`, fewRounds);

const chats = "page=1&perPage=25";
/**
 * Sorts by `chattedAt`, which `insertChats` sets on the candidates.
 */
const withChats = `${chats}&haveChat=true&status=all&relations=chats&orderBy=chattedAt&orderDir=DESC`;
console.log("Out of 100,000 chats:");
await measure("candidates", () => `candidates/common?${withChats}`);
await measure("unknown senders", () => `messages/chats?${chats}&unknown=true`);
await measure("searched", (round) => `messages/chats?${chats}&unknown=true&search=${encodeURIComponent(`питання ${100 + (round % 900)}`)}`);

const questions = "quizzes/questions?page=1&perPage=25&relations=tags,quizzes.count";
const quizResults = "quizzes/results?page=1&perPage=25&relations=candidate,user,quiz,responsible";
const latestTests = `${quizResults}&orderBy=created_at&orderDir=DESC`;
console.log("Out of 10,000 questions and 100,000 results of tests:");
await measure("questions", () => `${questions}&orderBy=updated_at&orderDir=DESC&collectionId=null`);
await measure("searched", (round) => `${questions}&${byName}&search=${encodeURIComponent(`питання ${100 + (round % 900)}`)}`);
await measure("collections", () => "quizzes/questions/collections?parentIds=null&orderBy=ordering&orderDir=ASC");
await measure("results", () => latestTests);
await measure("sorted by test", () => `${quizResults}&orderBy=quiz&orderDir=ASC`);
await measure("searched", (round) => `${latestTests}&search=${encodeURIComponent(`їжак ${100 + (round % 900)}`)}`);
await measure("those in review", () => `${latestTests}&status=finished&respondent=candidate`);

const items = "inventories?page=1&perPage=25&relations=type,user";
const latestItems = `${items}&orderBy=updated_at&orderDir=DESC`;
console.log("Out of 100,000 inventory items:");
await measure("default order", () => latestItems);
await measure("sorted by name", () => `${items}&${byName}`);
await measure("searched", (round) => `${latestItems}&search=${encodeURIComponent(`картка ${100 + (round % 900)}`)}`);
await measure("broken in use", () => `${latestItems}&status=inUse&state=broken`);

const wall = "posts?page=1&perPage=25&relations=user,reactions,comments&orderBy=created_at&orderDir=DESC";
console.log("Out of 10,000 posts with 300,000 reactions:");
await measure("news wall", () => wall);
await measure("searched", (round) => `${wall}&search=${encodeURIComponent(`новина ${100 + (round % 900)}`)}`);
// Runs after the wall was measured, because it adds two posts with their notifications.
await timePublishing({ url: service.url, token });

const processes = "processes/assign?page=1&perPage=25&relations=user,process,assign_treads";
const latestProcesses = `${processes}&orderBy=created_at&orderDir=DESC`;
console.log("Out of 20,000 processes of ten steps each:");
await measure("with progress", () => latestProcesses);
await measure("sorted by people", () => `${processes}&orderBy=user&orderDir=ASC`);
await measure("searched", (round) => `${latestProcesses}&search=${encodeURIComponent(`їжак ${10 + (round % 90)}`)}`);
await measure("active ones", () => `${latestProcesses}&processStatus=started`);

/**
 * `fill` writes this phrase with a number into each article, so round 5 searches for the words of
 * article 105.
 */
const wordSearch = (round: number) => encodeURIComponent(`відпустку ${100 + (round % 900)}`);
const comments = `comments?entityType=vacancies&entityId=${commentIds.vacancy}&relations=user,files`;
console.log("Out of 100,000 comments, half of them on one vacancy:");
await measure("newest ones", () => comments);
// 500 rounds read pages 2 to 501, a different one each time.
await measure("later pages", (round) => `${comments}&page=${2 + (round % 1900)}`);
await measure("around one", () => `${comments}&id=${commentIds.middle}`);

console.log("Out of 2,000 articles:");
await measure("top of the tree", () => "knowledge/common?parentIds=null&relations=parent");
// The children of article 7 are the articles 320 to 359, as `fill` gives each parent forty.
await measure("level below", () => `knowledge/common?parentIds=${articles[7]}&relations=parent`);
await measure(
  "word search",
  (round) => `knowledge/common?page=1&perPage=25&orderBy=ordering&orderDir=ASC&searchParams=name,text&search=${wordSearch(round)}`,
);

console.log("A report over 10,000 employees and 100,000 candidates:");
await timeReport({ url: service.url, token });

// Both processes must have exited before the folder is removed, because they work with the
// database in it.
await service.stop();
await bare.stop();
rmSync(folder, { recursive: true });

await buildClient();
// A static import would be evaluated before the code above, and so before the client is built.
await import("./bench-client.ts");

/**
 * Requests go out one after another over one connection. Of the default 500, the first 50 are
 * warm-up, which leaves 450 for the percentiles.
 */
async function measure(name: string, path: (round: number) => string, rounds = 500): Promise<void> {
  const serviceTimer = timer((round) => `${service.url}/api/${path(round)}`, { Authorization: `Bearer ${token}` });
  await serviceTimer.run(rounds);
  const { p50, p99 } = serviceTimer.result();
  console.log(`  ${name.padEnd(16)}   p50 ${p50.toFixed(2)} ms   p99 ${p99.toFixed(2)} ms`);
}

/** Prints the times of two requests, sent by turns, so that a busy machine affects both equally. */
async function compare(name: string, path: () => string, otherName: string, otherPath: () => string): Promise<void> {
  // Each path has its own timer, so the two connections and lists of times stay separate.
  const [one, other] = [path, otherPath].map((getPath) =>
    timer(() => `${service.url}/api/${getPath()}`, { Authorization: `Bearer ${token}` }),
  );
  // 40 rounds of 10 make 400 requests for each path.
  for (let round = 0; round < 40; round += 1) for (const server of round % 2 ? [one!, other!] : [other!, one!]) await server.run(10);
  const [first, second] = [one!.result().p50, other!.result().p50];
  // A ratio above 1 means that the first request is slower than the other.
  console.log(`  ${name}   p50 ${first.toFixed(2)} ms   ${otherName} ${second.toFixed(2)} ms   ratio ${(first / second).toFixed(2)}`);
}

async function idOfOffer(): Promise<string> {
  const response = await fetch(`${service.url}/api/steps`, { headers: { Authorization: `Bearer ${token}` } });
  // The steps come as an object keyed by id, so the id is the key of the entry with the right
  // name.
  const { data } = (await response.json()) as { data: { step: Record<string, { name: string }> } };
  return Object.entries(data.step).find(([, { name }]) => name === "Offer")![0];
}

async function idOfForm(name: string): Promise<string> {
  const response = await fetch(`${service.url}/api/surveys/common?search=${encodeURIComponent(name)}`, {
    headers: { Authorization: `Bearer ${token}` },
  });
  // Takes the first match, so the name should be specific enough to find the wanted form first.
  return ((await response.json()) as { result: string[] }).result[0]!;
}

/** Assigns a form to all employees and lists their links, and prints the time of both. */
async function timeFormLinks(surveyId: string): Promise<void> {
  const headers = { Authorization: `Bearer ${token}` };
  const body = JSON.stringify({ surveyId, respondents: [{ entityType: "allUsers", entityIds: [] }] });
  // Three marks, before, between and after the two requests, give two durations. Both include
  // reading and parsing the response.
  const times = [performance.now()];
  const created = (await (await fetch(`${service.url}/api/surveys/common/links`, { method: "POST", headers, body })).json()) as {
    data: object[];
  };
  times.push(performance.now());
  await (await fetch(`${service.url}/api/surveys/common/${surveyId}?relations=tokens`, { headers })).json();
  times.push(performance.now());
  const [creation, listing] = [times[1]! - times[0]!, times[2]! - times[1]!].map((time) => time.toFixed(0));
  console.log(`  ${created.data.length} links     created in ${creation} ms   listed in ${listing} ms`);
}

async function idOfPerson(): Promise<string> {
  // `insertPeople` numbers its copies up to 9999, so this address exists as long as the demo
  // company has at most 5,000 people.
  const response = await fetch(`${service.url}/api/users/email/person5000@vorkan.test`, { headers: { Authorization: `Bearer ${token}` } });
  return ((await response.json()) as { result: string }).result;
}

/** Creates a company with all records that are measured, and returns its database file. */
async function fill(): Promise<string> {
  // The Ukrainian words include letters such as є and ґ and one capital, which gives sorting and
  // searching more than plain ASCII to handle.
  const words = [
    "інженер",
    "Інженерка",
    "аналітик",
    "менеджер",
    "дизайнер",
    "кухар",
    "водій",
    "єгер",
    "ґазда",
    "lead",
    "senior",
    "head",
    "office",
  ];
  // This server runs in the present process and only gives access to the store. It is closed
  // before the measured one is started.
  const { service, close } = await startServer({ data: folder });
  await createDemo(service, "bench");
  const { store, id } = service.tenants.default!;
  // One transaction for all records avoids a commit for each insert.
  store.transaction(() => {
    // 7919 shares no factor with 100,000, so each number occurs once but out of order. Number 1
    // gives "Інженерка senior 7919".
    for (let number = 0; number < 100_000; number += 1)
      store.insert(position, { name: `${words[number % 13]} ${words[(number * 7 + 3) % 11]} ${(number * 7919) % 100_000}` });
    // People and candidates precede the chats, processes and results, whose functions read their
    // ids from the store.
    insertPeople(store, 10_000);
    for (let number = 0; number < 10_000; number += 1) {
      // The remainder by three spreads the statuses evenly: vacancy 0 is open, 1 closed, 2
      // archived and 3 open again.
      const status = (["open", "close", "archive"] as const)[number % 3]!;
      store.insert(vacancy, {
        name: `${words[number % 13]} ${words[(number * 7 + 3) % 11]} ${number}`,
        status,
        isPublished: number % 5 === 0,
      });
    }
    // `fillBoards` adds about 5,000 more.
    insertCandidates(store, 95_000);
    boards = fillBoards({ service, tenant: service.tenants.default! });
    insertSurveyResults(store, 100_000);
    insertEvents(store, 100_000, 5000);
    insertChats(store, 100_000);
    insertProcesses(store, 20_000);
    insertQuizResults(store, 10_000, 100_000);
    insertInventories(store, 100_000);
    insertPosts(store, 10_000);
    commentIds = insertComments(store, 100_000);
    const pdf = { format: "pdf", mimetype: "application/pdf", size: 1000, assignment: "direct", location: "home" } as const;
    for (let number = 0; number < 5000; number += 1) store.insert(file, { ...pdf, name: `Звіт ${number}` });
    for (let number = 0; number < 2000; number += 1) {
      const text = `Як оформити відпустку ${number}, лікарняний чи відрядження. ${`${words[number % 13]} ${words[number % 11]} `.repeat(100)}`;
      const contentId = store.insert(knowledgeContent, { text, words: text });
      // Articles 0 to 39 look up index -1 and stay at the top. 40 to 79 belong to article 0, and
      // the last forty to article 48. A parent is always created before its children.
      const parentId = articles[Math.floor(number / 40) - 1] ?? null;
      // The ordering restarts at 0 for each group of forty siblings.
      articles.push(store.insert(knowledgeArticle, { name: `Стаття ${number}`, contentId, parentId, ordering: number % 40 }));
    }
  });
  await close();
  return join(folder, "tenants", `${id}.db`);
}

/** Starts a server in a separate process, and returns the first URL that it prints. */
async function start(file: string, values: string[], env: Record<string, string> = {}) {
  // Output is piped so that the URL can be read from it, while errors go straight to this
  // terminal.
  const child = spawn(process.execPath, [join(import.meta.dirname, file), ...values], {
    env: { ...process.env, ...env },
    stdio: ["ignore", "pipe", "inherit"],
  });
  let printed = "";
  while (!/http:\S+\s/.test(printed)) printed += String((await once(child.stdout, "data"))[0]);
  return {
    url: /http:\S+/.exec(printed)![0],
    async stop() {
      // The signal only asks the process to end. Waiting for the exit ensures that it is really
      // gone when `stop` returns.
      child.kill();
      await once(child, "exit");
    },
  };
}

async function signIn(): Promise<string> {
  // The password is the one passed to `createDemo` in `fill`.
  const response = await fetch(`${service.url}/api/auth`, {
    method: "POST",
    body: JSON.stringify({ email: "owner@vorkan.test", password: "bench" }),
  });
  return ((await response.json()) as { data: { token: string } }).data.token;
}

/**
 * Collects durations over several calls of `run`, so that callers can alternate between timers and
 * still get one result for each.
 */
function timer(urlOf: (round: number) => string, headers: Record<string, string>) {
  // A single connection that stays open, so that connecting affects only the first request and not
  // the percentiles.
  const agent = new Agent({ keepAlive: true, maxSockets: 1 });
  const times: number[] = [];
  const sendRequest = (url: string) =>
    new Promise<void>((resolve, reject) => {
      get(url, { agent, headers }, (response) => {
        // An error page would be a misleadingly fast answer, so it stops the benchmark. The later
        // call of `resolve` has no effect on a rejected promise.
        if (response.statusCode !== 200) reject(new Error(`${url} answered ${response.statusCode}`));
        // The body must be consumed, otherwise "end" never comes and the connection isn't free for
        // the next request. The time thus covers the whole response.
        response.resume().on("end", resolve);
      }).on("error", reject);
    });
  return {
    async run(count: number) {
      for (let number = 0; number < count; number += 1) {
        // The number of times so far is the round, which therefore continues across calls of
        // `run`. Building the URL isn't timed.
        const url = urlOf(times.length);
        const start = performance.now();
        await sendRequest(url);
        times.push(performance.now() - start);
      }
    },
    /** Excludes the first tenth as warm-up. */
    result() {
      // `slice` copies, so sorting leaves the order of `times` intact for further runs. A
      // fractional start is cut off: 25 times lose 2.
      const sorted = times.slice(times.length / 10).sort((a, b) => a - b);
      // With 450 times, p50 is the entry at index 225 and p99 the one at 445.
      const percentile = (share: number) => sorted[Math.floor(sorted.length * share)]!;
      // The rate is derived from the mean: 0.5 ms per request gives 2,000 per second.
      return {
        p50: percentile(0.5),
        p99: percentile(0.99),
        perSecond: 1000 / (sorted.reduce((sum, time) => sum + time, 0) / sorted.length),
      };
    },
  };
}
