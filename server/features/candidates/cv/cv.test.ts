import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { strToU8, zipSync } from "fflate";
import { afterAll, beforeAll, expect, it } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { startTesting, type SignedIn, type Testing } from "../../../testing.ts";
import { factsOf } from "./facts.ts";
import { pdf } from "./samplePdf.ts";

let vorkan: Testing;
let recruiter: SignedIn;
let folder: string;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), "vorkan-"));
  vorkan = await startTesting({ data: folder, cvScans: 2 });
  recruiter = vorkan.person(["candidates.create"]);
});
afterAll(async () => {
  await vorkan.close();
  rmSync(folder, { recursive: true });
});

const docx = (paragraphs: string[]) =>
  zipSync({
    "word/document.xml": strToU8(
      `<w:document>${paragraphs.map((line) => `<w:p><w:r><w:t>${line}</w:t></w:r></w:p>`).join("")}</w:document>`,
    ),
    "word/_rels/document.xml.rels": strToU8(`<Relationship Target="https://github.com/taras" TargetMode="External"/>`),
  }) as BlobPart;

async function parse(name: string, content: BlobPart) {
  const body = new FormData();
  body.append("files", new Blob([content]), name);
  const sent = await fetch(`${vorkan.url}/api/files/?assignment=file`, { method: "POST", headers: recruiter.headers, body });
  return recruiter.post("/candidates/parse", { fileId: (await sent.json()).result[0] });
}
const left = async () => (await recruiter.get("/tenants/request")).body.data;

it("reads a CV for each scan that the company has, and stores nobody", async () => {
  const broken = await parse("cv.pdf", "%PDF-1.4 nothing");
  const old = await parse("cv.doc", "old");
  expect([broken.status, old.status, old.body.message, await left()]).toEqual([422, 422, expect.stringContaining("DOCX"), 2]);

  const { body } = await parse("cv.pdf", pdf(["Nina Savchuk", "Baker", "nina@vorkan.test, +380 67 123 45 67", "linkedin.com/in/nina"]));
  expect(body.data.candidate[body.result]).toMatchObject({
    firstName: "Nina",
    lastName: "Savchuk",
    email: "nina@vorkan.test",
    phone: "+380671234567",
    note: null,
  });
  expect(Object.values(body.data.candidatesPortfolio)).toMatchObject([{ platform: "linkedIn", link: "https://linkedin.com/in/nina" }]);

  const second = (await parse("cv.docx", docx(["Резюме", "ШЕВЧЕНКО Тарас Григорович", "taras@vorkan.test"]))).body;
  expect(second.data.candidate[second.result]).toMatchObject({ firstName: "Тарас", middleName: "Григорович", lastName: "Шевченко" });
  expect(Object.values(second.data.candidatesPortfolio)).toMatchObject([{ platform: "gitHub" }]);

  expect([(await parse("cv.docx", docx(["One more"]))).status, await left()]).toEqual([422, 0]);
  expect(vorkan.store.find(candidate, "true")).toEqual([]);
});

it.each([
  ["Тел.: 067 123-45-67", "UA", { phone: "+380671234567" }],
  ["2019-2021 Baker at Oven 100200300", "", { phone: null, firstName: null, email: null }],
  [
    "Frontend Developer\nIvan Petrenko | Kyiv\ntel|ivan@vorkan.test",
    "",
    { firstName: "Ivan", lastName: "Petrenko", email: "ivan@vorkan.test" },
  ],
  ["Особисті дані\nІм'я\tОлена Коваль\nТелефон\t0671234567", "UA", { firstName: "Олена", lastName: "Коваль", phone: "+380671234567" }],
  ["OLENA\nKOVAL\nQA Engineer", "", { firstName: "Olena", lastName: "Koval" }],
  ["Іван Андрійович Павлович", "", { firstName: "Іван", middleName: "Андрійович", lastName: "Павлович" }],
  ["CURRICULUM VITAE\nAnna-Maria O'Neill\nwww.behance.net/anna.", "", { firstName: "Anna-Maria", lastName: "O'Neill" }],
])("finds in %j of %j what is sure", (text, country, facts) => {
  expect(factsOf({ text, links: [] }, country)).toMatchObject(facts);
});

it("takes a link to an address for the address, and not for a page", () => {
  const links = ["mailto:nina@vorkan.test?subject=Hello", "tel:+380671234567", "https://github.com/nina"];
  expect(factsOf({ text: "Write to me", links }, "")).toMatchObject({
    email: "nina@vorkan.test",
    phone: "+380671234567",
    portfolios: [{ platform: "gitHub" }],
  });
});
