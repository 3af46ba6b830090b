/*
 * Tests CV reading at three levels: requests to a running server, extraction from plain lines, and
 * text taken from generated DOCX files. Only the first test uses the shared server, recruiter and
 * temporary folder, which are set up before all tests and removed afterwards. Its steps depend on
 * their order, because they share an allowance of one scan. The other tests call the functions
 * directly and keep no state.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { startTesting, type SignedIn, type Testing } from "../../../testing.ts";
import { extractDetails } from "./extractDetails.ts";
import { docx, docxOf, pdf } from "./samples.ts";
import { textOf } from "./text.ts";

let vorkan: Testing;
let recruiter: SignedIn;
let folder: string;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), "vorkan-"));
  // With an allowance of one, a single successful parse is enough to reach the limit.
  vorkan = await startTesting({ data: folder, maxCvScans: 1 });
  recruiter = vorkan.person(["candidates.create"]);
});
afterAll(async () => {
  // The server keeps its data in the folder, so it is closed before the folder is deleted.
  await vorkan.close();
  rmSync(folder, { recursive: true });
});

/**
 * Takes two requests: the upload returns a list of file ids, and parsing gets the first, as only
 * one file is sent.
 */
async function parseFile(name: string, content: BlobPart) {
  const body = new FormData();
  body.append("files", new Blob([content]), name);
  const sent = await fetch(`${vorkan.url}/api/files/?assignment=file`, { method: "POST", headers: recruiter.headers, body });
  return recruiter.post("/candidates/parse", { fileId: (await sent.json()).result[0] });
}
const remainingScans = async () => (await recruiter.get("/tenants/request")).body.data;

it("only readable CVs use up the company's scans", async () => {
  const broken = await parseFile("cv.pdf", "%PDF-1.4 nothing");
  const old = await parseFile("cv.doc", "old");
  // Both files are refused with 422 and the count stays at 1. Array elements are evaluated in
  // order, so the count is read after both attempts.
  expect([broken.status, old.status, old.body.message, await remainingScans()]).toEqual([422, 422, expect.stringContaining("DOCX"), 1]);

  // This PDF can be opened, but its only line is a scanner's mark. That gives status 200 with a
  // null result and uses no scan.
  const withoutText = await parseFile("image.pdf", pdf(["Scanned with CamScanner"]));
  expect([withoutText.status, withoutText.body.result, await remainingScans()]).toEqual([200, null, 1]);

  const { body } = await parseFile("cv.pdf", pdf(["Nina Savchuk", "Baker", "nina@vorkan.test, +380 67 123 45 67", "linkedin.com/in/nina"]));
  // The phone number loses its spaces, and the job title in the second line does not end up in the
  // note.
  expect(body.data.candidate[body.result]).toMatchObject({
    firstName: "Nina",
    lastName: "Savchuk",
    email: "nina@vorkan.test",
    phone: "+380671234567",
    note: null,
  });
  expect(Object.values(body.data.candidatesPortfolio)).toMatchObject([{ platform: "linkedIn", link: "https://linkedin.com/in/nina" }]);

  // The PDF above used the only scan, so even a readable DOCX now gets 422, and the count stays at
  // 0 instead of becoming negative.
  expect([(await parseFile("cv.docx", docx(["One more"]))).status, await remainingScans()]).toEqual([422, 0]);
  // Parsing returns a candidate without storing it.
  expect(vorkan.store.find(candidate, "true")).toEqual([]);
});

/**
 * Gives all lines the same size, so none stands out by its font, and passes no links, so
 * portfolios have to come from the text.
 */
const detailsIn = (text: string, country = "") =>
  extractDetails({ lines: text.split("\n").map((line) => ({ text: line, size: 10 })), links: [] }, country);

// A national number such as 067 123-45-67 needs the country to become +380671234567. Addresses
// broken across lines are joined only where the parts fit: "co" followed by "m" becomes "com", but
// a "ua" below a complete "com" is left out, and so is a preceding line that ends a sentence.
it.each([
  ["Тел.: 067 123-45-67", "UA", { phone: "+380671234567" }],
  ["2019-2021 Baker at Oven 100200300", "", { phone: null, firstName: null, email: null }],
  ["Oleksandra Koval\noleksandrako\nval@mail.test", "", { email: "oleksandrakoval@mail.test" }],
  ["Olena Koval\nengineering.\nolena@mail.test", "", { email: "olena@mail.test" }],
  ["Emily Johnson\nEmail\nemily@mail.test", "", { email: "emily@mail.test" }],
  ["Instagram\n@olena.design\nolena@mail.test", "", { email: "olena@mail.test" }],
  ["Skills\nolena.koval@ma\nil.test.ua\nEnglish", "", { email: "olena.koval@mail.test.ua" }],
  ["olena\n@mail.com\nua", "", { email: "olena@mail.com" }],
  ["olena@mail.co\nm", "", { email: "olena@mail.com" }],
  [
    "linkedin.com/in/olena-\nkoval-1a2b\nSkills",
    "",
    { portfolios: [{ platform: "linkedIn", link: "https://linkedin.com/in/olena-koval-1a2b" }] },
  ],
  ["github.com/olena\nfigma.com/@olena", "", { portfolios: [{ platform: "gitHub" }, { platform: "figma" }] }],
])("extracts reliable data from %j in the country %j", (text, country, details) => {
  // Compares only the keys named in a row, but a `portfolios` array must also have the same length
  // and order.
  expect(detailsIn(text, country)).toMatchObject(details);
});

it("reads email and phone links as contacts, not as web pages", () => {
  // `%20` is an encoded space and `%2B` a plus sign, so links have to be decoded and trimmed, and
  // the part from "?" on dropped.
  const links = ["mailto:%20nina@vorkan.test?subject=Hello", "tel:%2B380671234567", "https://github.com/nina"];
  expect(extractDetails({ lines: [{ text: "Write to me", size: 10 }], links }, "")).toMatchObject({
    email: "nina@vorkan.test",
    phone: "+380671234567",
    portfolios: [{ platform: "gitHub" }],
  });
});

it("reads the displayed text of a DOCX: without deleted text, and each text frame once", async () => {
  // The properties come before the text, because `readText` needs the size of a run by the time it
  // adds the text.
  const run = (text: string, properties = "") => `<w:r><w:rPr>${properties}</w:rPr><w:t>${text}</w:t></w:r>`;
  const frame = `<w:p><w:pPr><w:pStyle w:val="Name"/></w:pPr>${run("Taras &amp; ", `<w:rStyle w:val="Strong"/>`)}${run("Co")}</w:p>`;
  // The frame stands in both `mc:Choice` and `mc:Fallback`, and skipping the latter leaves one
  // copy. The hyphen element becomes "-" between two runs of one line.
  const body = `<w:p>${run("ivan")}<w:del w:id="1"><w:r><w:delText>.old</w:delText></w:r></w:del><w:r><w:noBreakHyphen/></w:r>${run("k@mail.test")}</w:p>
    <w:p><w:r><mc:AlternateContent><mc:Choice>${frame}</mc:Choice><mc:Fallback>${frame}</mc:Fallback></mc:AlternateContent></w:r></w:p>
    <w:p><w:r><w:instrText> HYPERLINK "https://github.com/taras" </w:instrText></w:r></w:p>`;
  // "Name" has no size and takes 56 from "Title". "Strong" has none at all, so its run keeps the
  // 56 of the paragraph.
  const styles = `<w:style w:styleId="Title"><w:rPr><w:sz w:val="56"/></w:rPr></w:style><w:style w:styleId="Name"><w:basedOn w:val="Title"/></w:style>
    <w:style w:styleId="Strong"><w:rPr><w:b/></w:rPr></w:style>`;
  expect(await textOf(docxOf(body, { "styles.xml": styles }))).toEqual({
    lines: [
      // The default size, in half points.
      { text: "ivan-k@mail.test", size: 22 },
      { text: "Taras & Co", size: 56 },
    ],
    links: ["https://github.com/taras"],
  });
});

it("decodes the characters of a DOCX, and leaves invalid codes as they are", async () => {
  // Decoding is a single pass, so `&amp;lt;` ends as `&lt;`, not as "<". The code 110000 is one
  // above the highest code point, 10FFFF, for which `String.fromCodePoint` would throw.
  const { lines } = await textOf(docx(["&lt;&#38;&#x26;&#128512;&#x1F600;&amp;lt;", "&#ab;&#x110000;&none;"]));
  expect(lines.map(({ text }) => text)).toEqual(["<&&😀😀&lt;", "&#ab;&#x110000;&none;"]);
});

// The fragments resemble beginnings of addresses, numbers, links and names. A pattern that starts
// again at every position would take quadratic time on them: "Ab Ab|" alone makes 1.2 million
// characters.
it.each(["a", "1", "+1", "(1", "a.", "a-", "a@b.", "a/", "1 2 3 4 ", "+1 ", "(1 ", "www.", "Ab ", "Ab Ab|", "A "])(
  "finds the name before 200,000 repetitions of %j within the time limit",
  async (repeated) => {
    const cv = await textOf(docx(["Ivan Petrenko", repeated.repeat(200_000)]));
    expect(extractDetails(cv, "UA")).toMatchObject({ firstName: "Ivan" });
  },
);
