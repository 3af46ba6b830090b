// Posts on the demo company's news wall.
import type { Id } from "#common/api.ts";
import { postPublished } from "#common/notifications/posts.ts";
import { comment } from "#common/records/comment.ts";
import { file } from "#common/records/file.ts";
import { post, type PosterRatio, type PosterSize } from "#common/records/post.ts";
import { reaction } from "#common/records/reaction.ts";
import type { Demo } from "../demo/demo.ts";
import { hour } from "../engine/clock.ts";
import { accountHandles, hoursAgo, insertPastNotifications } from "./notifications.demo.ts";
import { nameOfUser } from "./people/names.ts";
import { fillUsers } from "./users.demo.ts";

/**
 * One post as `fillPosts` reads it. People are given by handle and times by age, so the entries
 * need neither ids nor dates, which come from the demo's users and its `now`.
 */
type DemoPost = {
  /**
   * Handle of the author, looked up in the result of `fillUsers`. If it is not found, the post is
   * skipped together with its reactions and comments.
   */
  by: string;
  /** Age in hours. */
  ago: number;
  /**
   * May contain Markdown, such as `**bold**` or a list after an empty line. It is stored as it
   * stands.
   */
  text: string;
  /**
   * The name must equal that of a demo file in the "posters" folder. Without such a file the ratio
   * and size are dropped too, because they are stored together with the picture's id.
   */
  poster?: [name: string, ratio: PosterRatio, size: PosterSize];
  /** Number of each reaction. */
  reactions?: Record<string, number>;
  /** Comments, added some hours later. */
  comments?: [by: string, text: string][];
};

/**
 * Newest first: `ago` rises from 0.5 to 2800. `fillPosts` reverses the list but does not sort it,
 * so a new entry belongs where its age fits. The position counted from the end also decides who
 * reacts, so an added entry changes the people who react to the posts above it.
 */
const demoPosts: DemoPost[] = [
  {
    by: "oksana.palamarchuk",
    ago: 0.5,
    text: "**Boat day is in two weeks.** We sail at ten, eat at one and are back before the wind turns. Put your name on the list at the front desk by Friday. Whoever cannot swim gets the best seat.",
    poster: ["Boats", "3:1", "100"],
    reactions: { "⛵": 24, "❤️": 17, "🙌": 6 },
    comments: [
      ["tom.baker", "Is there room for a dog that behaves better than I do?"],
      ["oksana.palamarchuk", "For the dog, yes."],
      ["hr", "I have three new colleagues who start next week. Please keep seats for them, I will tell them tomorrow."],
      ["employee", "Беру гітару. Хто бере другий голос?"],
    ],
  },
  {
    by: "serhii.rudenko",
    ago: 3,
    text: "Last night's release went out without anybody noticing, which is the nicest thing to say about a release. Thank you, Andrii and Emma.",
    reactions: { "👏": 31, "🚀": 9 },
    comments: [
      ["andrii.tkachenko", "Our customers noticed: pages open twice as fast."],
      ["kateryna.moroz", "True, two of them have written already."],
    ],
  },
  {
    by: "hr",
    ago: 7,
    text: "The calendar of days off for next year is in the knowledge base. **Please ask for summer leave by the end of March.**",
    reactions: { "👍": 18 },
  },
  {
    by: "admin",
    ago: 26,
    text: "Офіс у Львові відкрито. Дванадцять робочих місць, тиха кімната і найкраща кава на площі.\n\nThe Lviv office is open: book a desk with Oksana.",
    poster: ["Roofs", "4:5", "40"],
    reactions: { "🎉": 42, "☕": 13 },
    comments: [
      ["hanna.kravchuk", "Буду там у четвер і пʼятницю, приходьте на обід."],
      ["emma.lindqvist", "How is the internet?"],
      ["admin", "Faster than in Kyiv."],
    ],
  },
  {
    by: "viktor.hrytsenko",
    ago: 52,
    text: "This is what a year of data looks like. Light is quiet, dark is busy, the dots are where we had coffee.",
    poster: ["The bay", "16:9", "70"],
    reactions: { "🤩": 15, "🗺️": 11 },
  },
  {
    by: "recruiter",
    ago: 75,
    text: "We are looking for two backend engineers. If somebody comes to your mind, tell me: for each colleague who passes probation there is a bonus of 500 €.",
    reactions: { "👀": 14, "💰": 8 },
    comments: [["denys.honchar", "Sent you a name."]],
  },
  {
    by: "mia.fischer",
    ago: 98,
    text: "Happy birthday to our product: **eight years** today! There is cake in every office, also for those who say that they don't eat cake.",
    poster: ["Cake", "1:1", "50"],
    reactions: { "🎂": 37, "🥳": 22, "❤️": 12 },
    comments: [
      ["oliver.grant", "I don't eat cake. It was very good."],
      ["mia.fischer", "😄"],
    ],
  },
  {
    by: "roman.havryliuk",
    ago: 124,
    text: "The nightly run of all tests takes 34 minutes now, down from 50. Анастасія, дякую!",
    reactions: { "⚡": 19, "👏": 16 },
  },
  {
    by: "owner",
    ago: 170,
    text: "The third quarter is closed, and it was our best one so far. The numbers are in the report; the reason for them is you.\n\n- 41 new customers\n- 3 who came back\n- 0 nights of work",
    reactions: { "📈": 28, "🙏": 21, "❤️": 19 },
    comments: [["dmytro.vasylenko", "The last line is my favourite."]],
  },
  {
    by: "oksana.palamarchuk",
    ago: 196,
    text: "Хто забув у переговорній зелений шарф? Він чекає на рецепції й сумує.",
    reactions: { "🧣": 7, "😂": 15 },
    comments: [["ihor.melnyk", "Мій! Дякую."]],
  },
  {
    by: "hanna.kravchuk",
    ago: 240,
    text: "Next Thursday at 16:00 Денис tells how our queue survives a lost connection. Forty minutes, no slides, bring questions.",
    poster: ["Signs", "4:1", "100"],
    reactions: { "🧠": 17, "🙋": 9 },
  },
  {
    by: "james.whitfield",
    ago: 290,
    text: "The new rules for travel are shorter than the old ones: *two pages instead of nine*. Read them before you book.",
    reactions: { "👍": 23, "📖": 4 },
  },
  {
    by: "employee",
    ago: 330,
    text: "Шукаю компанію на пробіжку перед роботою. Парк, 7:30, темп розмовний.",
    reactions: { "🏃": 12, "😴": 18 },
    comments: [
      ["yana.klymenko", "Я за, з понеділка."],
      ["employee", "Чудово!"],
    ],
  },
  {
    by: "zlata.ostapenko",
    ago: 380,
    text: "The new icons are in. If you find one that still looks like the nineties, send me a picture.",
    reactions: { "🎨": 16 },
  },
  {
    by: "hr",
    ago: 430,
    text: "Everybody who has been here for five years or more gets one more week of leave from January on. That concerns eleven of you.",
    reactions: { "🎉": 33, "🌴": 20 },
  },
  {
    by: "daryna.lysenko",
    ago: 480,
    text: "Вихідні в горах: дванадцятеро людей, три намети, одна гітара й жодного мітингу.",
    poster: ["Peaks", "16:9", "60"],
    reactions: { "⛰️": 21, "🔥": 14, "😍": 9 },
    comments: [["taras.shevchuk", "Наступного разу беру теплішу шапку."]],
  },
  {
    by: "kateryna.moroz",
    ago: 560,
    text: "Our customers wait 11 minutes for a first answer. A year ago it was an hour and a half.",
    reactions: { "💬": 10, "👏": 25 },
  },
  {
    by: "admin",
    ago: 640,
    text: "The water is off on Saturday from 8 to 12 in the Kyiv office. The coffee machine knows.",
    reactions: { "😱": 9 },
  },
  {
    by: "dmytro.vasylenko",
    ago: 720,
    text: "What we build next is in the knowledge base, in the order in which we build it. Comments are welcome until Wednesday.",
    reactions: { "🗳️": 6, "👍": 12 },
  },
  {
    by: "lukasz.zielinski",
    ago: 800,
    text: "Table football: the final is Backend against Support. I would not bet on us.",
    reactions: { "⚽": 24, "😂": 8 },
    comments: [
      ["tom.baker", "Wise."],
      ["nazar.petrenko", "Traitor!"],
    ],
  },
  {
    by: "recruiter",
    ago: 900,
    text: "Тиждень вакансій в університеті: 140 розмов, 32 резюме, один дуже втомлений рекрутер.",
    reactions: { "💪": 20 },
  },
  { by: "owner", ago: 1010, text: "We have signed the lease for the next five years. The plants stay.", reactions: { "🪴": 27, "🏢": 5 } },
  {
    by: "chloe.martin",
    ago: 1130,
    text: "I have collected what we know about keyboards and screen readers in one article. It is short, and it will make you a better developer.",
    reactions: { "♿": 11, "❤️": 14 },
  },
  {
    by: "oksana.palamarchuk",
    ago: 1260,
    text: "Please don't feed the cat of the neighbours. It is fat, and it lies.",
    poster: ["Roofs", "1:1", "30"],
    reactions: { "🐈": 35, "😂": 29 },
    comments: [["polina.sydorenko", "It looked so hungry."]],
  },
  {
    by: "hr",
    ago: 1400,
    text: "Опитування про роботу з дому завершено: відповіли 118 людей. Підсумки в розділі «Аналітика».",
    reactions: { "📊": 8 },
  },
  {
    by: "maksym.bilous",
    ago: 1560,
    text: "Old monitors are on the table beside the kitchen. Whoever needs one at home may take it.",
    reactions: { "🖥️": 13 },
  },
  {
    by: "viktoriia.stetsenko",
    ago: 1730,
    text: "Сьогодні нашу тисячну компанію підключила Юлія. Торт о третій!",
    poster: ["Cake", "16:9", "80"],
    reactions: { "🍰": 22, "🥇": 12 },
  },
  {
    by: "serhii.rudenko",
    ago: 1900,
    text: "The post-mortem of Tuesday is written. Short version: a cable, a chair, a lesson.",
    reactions: { "🔌": 16, "😅": 11 },
  },
  {
    by: "admin",
    ago: 2100,
    text: "Whoever comes by bike finds a shower and a locker on the second floor from Monday on.",
    reactions: { "🚲": 19 },
  },
  {
    by: "emma.lindqvist",
    ago: 2300,
    text: "Two weeks with the team in Kyiv are over. I have learned a lot about databases and more about borscht.",
    reactions: { "🥣": 18, "🇺🇦": 26 },
  },
  {
    by: "oliver.grant",
    ago: 2500,
    text: "First day, first mistake, first help within a minute. Good to be here.",
    reactions: { "👋": 30, "❤️": 9 },
  },
  {
    by: "hr",
    ago: 2800,
    text: "From now on news stand here and no longer in letters. Add a reaction if you have found it!",
    poster: ["Boats", "4:1", "90"],
    reactions: { "✅": 44, "👍": 17 },
  },
];

/**
 * Inserts the posts with their pictures, reactions and comments. The order matters: users come
 * first because posts need their ids, a picture's file record comes before the post that refers to
 * it, and reactions and comments follow because they need the id of the inserted post.
 */
export function fillPosts(demo: Demo): void {
  const { store, now } = demo;
  const staff = demo.resultOf(fillUsers);
  // The same users as an array, because reactions pick people by number and not by handle.
  const people = [...staff.values()];
  // Turns an age into a timestamp, counted back from the demo's `now` and not from the system
  // clock. A smaller age gives a later time, which the factors for reactions and comments below
  // rely on.
  const at = (hours: number) => new Date(now.getTime() - hours * hour).toISOString();
  const pictures = demo.files.filter(({ folders: [section] }) => section === "posters");

  // oldest first, as they were written
  for (const [index, { by, ago, text, poster = [], reactions = {}, comments = [] }] of demoPosts.toReversed().entries()) {
    const author = staff.get(by);
    // A skipped post still uses up its `index`, so the choice of people for the other posts'
    // reactions stays the same.
    if (!author) continue;
    // A picture's file record gets these times as well, from the oldest post that shows it:
    // "Boats" is dated 2800 hours back, not half an hour.
    const times = { createdAt: at(ago), updatedAt: at(ago) };
    // Without a poster the default `[]` leaves all three undefined.
    const [pictureName, posterAspectRatio, posterSize] = poster;
    const picture = pictures.find(({ record }) => record.name === pictureName);
    // several posts can show the same picture, which is inserted once
    if (picture && !store.get(file, picture.id))
      store.insert(file, { id: picture.id, ...picture.record, assignment: "poster", createdById: author.id, ...times });
    // Undefined if there is no picture. Spreading undefined adds nothing, so the post then gets
    // none of the three poster properties.
    const posterValues = picture && { poster: picture.id, posterAspectRatio, posterSize };
    const postId: Id = store.insert(post, { text, userId: author.id, ...posterValues, ...times });
    // The author is left out, so nobody is notified of their own post. Two posts of the list pass
    // the condition below, those aged 0.5 and 26 hours; the ones aged 3 and 7 hours are recent
    // enough but have no poster.
    const readers = accountHandles.filter((handle) => handle !== by);
    // only a few posts cause notifications, to leave space for those of other features
    if (pictureName && ago < 30)
      insertPastNotifications(demo, postPublished, readers, [hoursAgo(ago, { id: postId, userName: nameOfUser(store, author.id) })]);

    // The number of reactions is capped at the number of people, so that nobody gets the same
    // emoji twice on one post. With 30 people, index 2 and rank 1 start at 2 * 7 + 1 * 11 = 25,
    // and 17 reactions go to people 25 to 29 and then, after the remainder wraps round, 0 to 11.
    // The same person may still appear under another emoji.
    for (const [rank, [emoji, count]] of Object.entries(reactions).entries())
      for (let offset = 0; offset < Math.min(count, people.length); offset += 1) {
        // varies the people, without repeating one
        const userId = people[(index * 7 + rank * 11 + offset) % people.length]!.id;
        // Every emoji comes 5% of the post's age after the one before: for a post aged 26 hours,
        // the first is dated 24.7 hours back and the second 23.4. The time stays in the past for
        // up to 19 emojis.
        const reactedAt = at(ago * (1 - (rank + 1) / 20));
        store.insert(reaction, { text: emoji, postId, userId, createdAt: reactedAt, updatedAt: reactedAt });
      }
    for (const [commentIndex, [handle, commentText]] of comments.entries()) {
      // The first comment comes after a fifth of the post's age, each later one a tenth after
      // that: 20.8, 18.2 and 15.6 hours back for a post aged 26 hours. This keeps a conversation
      // in its written order. Eight comments fit before `now`; a tenth would lie in the future.
      const commentedAt = at(ago * (0.8 - commentIndex * 0.1));
      // A comment by an unknown handle is left out, and the times of the others do not move.
      const userId = staff.get(handle)?.id;
      if (userId) store.insert(comment, { text: commentText, userId, postId, createdAt: commentedAt, updatedAt: commentedAt });
    }
  }
}
