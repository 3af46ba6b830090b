// Comments of the demo company.
import type { Id } from "#common/api.ts";
import { comment, type Comment } from "#common/records/comment.ts";
import { file } from "#common/records/file.ts";
import type { Demo } from "../demo/demo.ts";
import { fillCandidates } from "./candidates.demo.ts";
import { fillAssignedProcesses } from "./processesAssigned.demo.ts";
import { fillUsers } from "./users.demo.ts";
import { fillVacancies } from "./vacancies.demo.ts";

/**
 * The handle is looked up among the demo users, and `fileName` has to equal the original name of a
 * file in the `talks` folder. Lists run from the oldest comment to the newest, because threads are
 * sorted by the order of insertion and not by date.
 */
type DemoComment = [authorHandle: string, daysAgo: number, text: string, fileName?: string];

/** By the beginning of the employee's email address. */
const employeeComments: Record<string, DemoComment[]> = {
  "anastasiia.yushchenko": [
    ["hr", 41, "Anastasiia asked for a talk about her next step. She would like to lead the automation of our tests."],
    ["roman.havryliuk", 40, "She does half of it already. I would hand it over to her officially."],
    ["hr", 38, "Ось план розмови. Додайте, якщо чогось бракує.", "План розмови.txt"],
    ["admin", 38, "Looks good to me."],
    ["hr", 12, "We have talked. Goal until spring: the nightly run takes less than 20 minutes."],
    ["roman.havryliuk", 3, "34 minutes last night, from 50. She is on her way."],
  ],
  "oliver.grant": [
    ["hr", 64, "Probation ends in two weeks. Dmytro, how is it going?"],
    ["dmytro.vasylenko", 63, "Very well. Customers ask for him by name.\nPlease prepare the usual contract."],
    ["hr", 50, "Signed."],
  ],
  employee: [
    ["hr", 20, "Зараз шукаємо місце на курсі з доступності, який просили навесні."],
    ["admin", 19, "Budget is approved, up to 400 EUR."],
    ["hr", 6, "Booked for the 14th. The certificate goes into the files when it is there."],
  ],
};

/**
 * By the name of the vacancy, spelled exactly as in the result of `fillVacancies`, in whichever
 * language that is. A list whose name is not found there is left out.
 */
const vacancyComments: Record<string, DemoComment[]> = {
  "Backend engineer": [
    ["recruiter", 33, "Where do we stand with pay? Two people have declined because of it.", "Pay in the market.csv"],
    ["admin", 33, "We can go up to 4500 for somebody who has run a service of this size before."],
    ["recruiter", 32, "Thank you, I have changed the advert."],
    ["uliana.chorna", 9, "Наступного тижня буду на ярмарку вакансій і візьму ці дві позиції."],
  ],
  "Frontend-розробник": [
    ["recruiter", 15, "Warsaw or Kyiv, both are fine, but the team wants two days a week in the office."],
    ["uliana.chorna", 14, "Додала це до опису."],
  ],
};

/**
 * These threads have no key. They go by position to the candidates after the first one, who gets
 * `longThread`.
 */
const candidateComments: DemoComment[][] = [
  [
    ["recruiter", 8, "Speaks about mistakes openly, which I liked. English is fluent."],
    ["uliana.chorna", 7, "Бачилися на конференції минулого року, враження ті самі."],
    ["roman.havryliuk", 4, "The test task is good. My notes are in the file.", "Test task review.txt"],
    ["recruiter", 3, "Then I will invite for Thursday."],
  ],
  [
    ["recruiter", 11, "Asks for remote work from Portugal until May. Is that possible?"],
    ["hr", 10, "Up to 90 days a year, yes. After that taxes get in the way."],
  ],
  [["uliana.chorna", 2, "Просить зателефонувати після 17:00."]],
];

/** Long discussion of one candidate, from 75 to 3 days ago. */
const longThread = `
recruiter: Came by a recommendation of Roman. They have worked together for three years.
roman.havryliuk: True, and I would do it again tomorrow.
recruiter: First call is done. Calm, precise, asks good questions.
recruiter: Would start in two months at the earliest, because of a project that has to be finished.
admin: We can wait two months for the right person.
uliana.chorna: Додала посилання на виступ про черги повідомлень.
dmytro.vasylenko: Watched it. The part about retries is exactly what we struggle with.
recruiter: Test task is sent.
recruiter: Asked for one more week, there is a release at work.
admin: Fine.
recruiter: The task is here, two days early.
roman.havryliuk: I should not review it, we know each other. Denys?
denys.honchar: Looking at it tonight.
denys.honchar: Works, and the tests tell the story. One race with two writers.
denys.honchar: I asked about the race and had an answer with a fix within the hour.
recruiter: So we go on?
denys.honchar: Yes.
uliana.chorna: Запланувала технічну співбесіду на вівторок, 15:00.
denys.honchar: Can we make it 16:00?
uliana.chorna: Перенесла на 16:00.
dmytro.vasylenko: I would like to join for the last half hour.
recruiter: You are invited.
denys.honchar: Interview went well. Strong in storage, honest about what is new: our front end.
dmytro.vasylenko: Explained a hard thing to me in simple words. That is rare.
admin: What about pay?
recruiter: Expects 4300.
admin: Within our range.
hr: The contract could begin on the first of the month.
recruiter: There is another offer, from a bank.
admin: What do they have that we lack?
recruiter: More money. We have the better team, in the candidate's own words.
dmytro.vasylenko: Shall I call? We could talk about what is planned for next year.
recruiter: Please do.
dmytro.vasylenko: Done. Forty minutes, mostly about the product.
uliana.chorna: Рекомендації від двох попередніх керівників отримано, обидві добрі.
hr: Is relocation a topic?
recruiter: No, lives in Kyiv already.
hr: Good, that saves a month of paper.
recruiter: Asks whether four days a week would be possible from autumn on.
admin: After the first half year, why not.
hr: We have two people who work like that. I can share how it is written down.
recruiter: Please do, I will pass it on.
uliana.chorna: Кандидат питає про страхування для родини.
hr: Covered from the fourth month on, children too.
uliana.chorna: Передала.
denys.honchar: The team asks every day whether there is news.
recruiter: Not yet. The bank wants an answer by Friday, so we will know soon.
admin: Whatever it takes within reason, tell me.
recruiter: The bank was told no!
roman.havryliuk: :)
dmytro.vasylenko: Best message of the week.
recruiter: Now the last round: lunch with the team.
denys.honchar: Thursday suits everybody.
uliana.chorna: Столик на сімох, 13:00.
denys.honchar: They talked about databases until three.
recruiter: I take that as a yes from both sides.
admin: The offer may go out.
hr: I am preparing it.
recruiter: One wish: the laptop should be the light one.
hr: Noted for the first day.
uliana.chorna: Не забудьмо про доступ до бібліотеки статей, про це питали на обіді.
hr: On the list as well.
recruiter: The draft of the offer is read. One question about the notice period.
hr: Two months for both, as for everybody.
recruiter: Agreed. We are nearly there.
denys.honchar: A desk by the window is free from Monday on.
admin: Well done, all of you.
`
  .trim()
  .split("\n")
  .map((line, index, all): DemoComment => {
    // Only the first ": " separates the author from the text. Later ones are put back by the
    // `join` below, so "recruiter: One wish: the laptop…" keeps "One wish: the laptop…" as its
    // text. A time such as 15:00 has no space after the colon and is not split at all.
    const [author = "", ...text] = line.split(": ");
    // Spreads the lines evenly, so that lines can be added without touching any dates. With 67
    // lines a step is 72 / 67, about 1.07 days: the first comment is 75 days old, the second about
    // 73.9 and the last about 4.1.
    return [author, 75 - (72 * index) / all.length, text.join(": ")];
  });

/**
 * Both comments are added to each of the chosen process steps, so their wording must suit any of
 * them.
 */
const stepComments: DemoComment[] = [
  ["hr", 4, "The laptop comes on Wednesday. Until then there is one from the pool."],
  ["admin", 3, "Accounts are ready, the password waits at the reception."],
];

/**
 * Adds the threads to records that other fill functions have created: employees, vacancies,
 * candidates and assigned process steps. Whatever cannot be found, be it an author, a record or a
 * file, is skipped without an error, so a misspelled key shows only as a missing comment or
 * attachment.
 */
export function fillComments(demo: Demo): void {
  const { store } = demo;
  const staff = demo.resultOf(fillUsers);
  const vacancies = demo.resultOf(fillVacancies);
  // The results of this call and the next are not used. The queries further down read the steps of
  // candidates and of assigned processes from the store, so those rows have to exist by then.
  demo.resultOf(fillCandidates);
  demo.resultOf(fillAssignedProcesses);

  // `target` holds the one column that ties the comments to their record, for example `{
  // employeeId }`. The same function can therefore fill threads of every kind.
  function addComments(target: Partial<Comment>, comments: DemoComment[]): void {
    for (const [handle, days, text, fileName] of comments) {
      const author = staff.get(handle);
      // Without a known author the whole comment is dropped, together with its file.
      if (!author) continue;
      // One moment serves for the comment's creation and last update, and for the file if this
      // comment is the first to bring it.
      const at = demo.ago(days);
      const id = store.insert(comment, { text, userId: author.id, createdAt: at, updatedAt: at, ...target });
      // The files of comments are in `server/demo/files/talks`.
      const attachment = demo.files.find(({ folders, record }) => folders[0] === "talks" && record.originalName === fileName);
      // The comment is already stored here. Without a file name, or with a name that no file in
      // the folder has, it simply stays without an attachment.
      if (!attachment) continue;
      // A file that is attached to several comments is stored only once.
      if (!store.get(file, attachment.id))
        store.insert(file, {
          id: attachment.id,
          ...attachment.record,
          assignment: "file",
          createdById: author.id,
          createdAt: at,
          updatedAt: at,
        });
      // Stands outside the condition above, so that a second comment with the same file is linked
      // to it too. The file keeps the first comment's author as its creator.
      store.addLinks(comment, id, "files", [attachment.id]);
    }
  }
  // Keeps the order of the rows, which the callers need for pairing records with threads. The
  // query must name its column `id`, hence the alias in the query for candidates.
  const idsOf = (sql: string) => store.all<{ id: Id }>(sql).map(({ id }) => id);

  for (const [handle, comments] of Object.entries(employeeComments)) {
    const employee = staff.get(handle);
    // The employee whom the thread is about comes from the same map as the authors, by the same
    // kind of handle.
    if (employee) addComments({ employeeId: employee.id }, comments);
  }
  for (const [name, comments] of Object.entries(vacancyComments))
    if (vacancies[name]) addComments({ vacancyId: vacancies[name] }, comments);
  // The comments go to the candidates who have entered the most steps, the long discussion to the first of them.
  const candidates = idsOf(`SELECT candidateId AS id FROM candidatesVacancy AS hiring
    WHERE status = 'active' AND vacancyId IN (SELECT id FROM vacancy WHERE name = 'Backend engineer')
    GROUP BY candidateId ORDER BY max((SELECT count(*) FROM candidatesStep WHERE candidateVacancyId = hiring.id)) DESC, min(_row) LIMIT 4`);
  // The long discussion and the three short ones match the query's limit of 4. With fewer
  // candidates the last threads are left out. A candidate with several matching applications is
  // ranked by the one with the most steps, and between equals the lower row number comes first, so
  // the choice does not vary between runs on the same data.
  for (const [index, comments] of [longThread, ...candidateComments].entries())
    if (candidates[index]) addComments({ candidateId: candidates[index] }, comments);
  // At most three pending steps, the earliest by row number, receive the two comments each, so no
  // more than six are added.
  for (const id of idsOf("SELECT id FROM processAssignTread WHERE status = 'pending' ORDER BY _row LIMIT 3"))
    addComments({ processStepId: id }, stepComments);
}
