// Career page texts of the demo company's vacancies.

type Advert = {
  /** Short text in the list. */
  teaser: string;
  /**
   * Markdown, written in template literals, so line breaks and leading spaces are part of the
   * value. That is why the paragraphs start at the left margin and not at the indentation of the
   * code: in Markdown, four spaces after a blank line turn a paragraph into a code block. The
   * blank lines count too, since without one the last item of a list would take in the paragraph
   * below it. Each text ends with the `howToApply` paragraph in its own language, filled in when
   * the module loads. A backtick, or a dollar sign before a brace, has to be escaped in here.
   */
  text: string;
};

/** Last paragraph of each text. */
const howToApply = {
  en: "Send your CV, or a link to your profile, to [jobs@vorkan.test](mailto:jobs@vorkan.test). Two lines on why you would like this job tell us more than a cover letter. You hear from us within two working days.",
  uk: "Надішліть резюме або посилання на профіль на [jobs@vorkan.test](mailto:jobs@vorkan.test). Два речення про те, чим вас зацікавила ця робота, скажуть нам більше, ніж супровідний лист. Відповімо протягом двох робочих днів.",
};

/** By vacancy name. Vacancies with a text are published. */
export const adverts: Record<string, Advert> = {
  "Account executive, Poland": {
    teaser: "Forty companies in Poland have found us by themselves. **The next four hundred are yours to find.**",
    text: `Most companies in Poland look after their people with six spreadsheets and a shared calendar. We give them one place for it. Forty of them have found us without any help; now we want somebody who goes out and finds the others.

### What you will do

- talk with founders and heads of HR in companies of 50 to 500 people
- show them Vorkan with their own teams in it, not with slides
- stay with a customer from the first call until everybody there has signed in
- tell our product team every Friday what you could not sell, and why

### What you bring

- two years or more of selling software or services to companies
- fluent Polish, and English for the talks with us
- the habit of calling back when you said you would

### What you get

- the salary below, and 8 % of what your customers pay in their first year
- a desk in the middle of Warsaw, or your own at home, as you like
- 26 days off, private health care and 1000 USD a year for whatever you want to learn
- twenty companies a month that have asked for a talk: you need not call strangers all day

### How it goes

1. Half an hour on the phone with Sofia, our recruiter
2. A morning in the Warsaw office, where you sell us something that you like yourself
3. An offer within a week, or an honest reason why not

${howToApply.en}`,
  },
  "Менеджер з продажу": {
    teaser: "Продавайте те, чим самі користуєтеся щодня. **Без холодних дзвінків за списком і без плану, взятого зі стелі.**",
    text: `Vorkan допомагає компаніям дбати про своїх людей: від першої співбесіди до відпустки. Щомісяця про нас питають понад сто компаній. Шукаємо людину, яка вислухає їх, покаже потрібне й чесно скаже, якщо ми не підходимо.

### Що ви робитимете

- розмовлятимете з тими, хто вже залишив заявку: це 5–6 зустрічей на тиждень
- показуватимете Vorkan на прикладі команди самого клієнта
- вестимете клієнта від першої розмови до підписаного договору
- розповідатимете продуктовій команді, чого клієнтам бракує

### Що для нас важливо

- від року досвіду в продажах компаніям, бажано програм або послуг
- грамотна українська, усна й письмова
- уміння слухати довше, ніж говорити

### Що ми пропонуємо

- ставку, зазначену нижче, і 10 % від першого платежу кожного клієнта
- офіс на Хрещатику або роботу з дому: обираєте самі
- 24 дні відпустки, медичне страхування з першого дня, оплату курсів
- наставницю на перші три місяці: Олена працює в нас понад чотири роки й навчила половину відділу

### Як усе відбувається

1. Пів години телефоном із Софією, нашою рекрутеркою
2. Зустріч із командою, на якій ви продасте нам щось своє улюблене
3. Пропозиція протягом тижня або чесне пояснення, чому ні

${howToApply.uk}`,
  },
  "Backend engineer": {
    teaser: "Write the services on which **forty thousand people** a day rely.",
    text: `You will

- write services in Node.js and look after them
- decide with the team what is built next
- review the code of two colleagues

We use SQL more than anything else, and we write tests before lunch. Nobody is on call at night: what can break at night, we mend by day.

You have built something that others rely on, and can tell what you would do otherwise today. The test task takes two hours, and we pay for them.

${howToApply.en}`,
  },
  "Frontend-розробник": {
    teaser: "Інтерфейси, якими користуються **весь робочий день**.",
    text: `Що на вас чекає:

- нові екрани на React і TypeScript
- спільна робота з дизайнерами, а не «за макетом»
- доступність, якою ми пишаємося

Чекаємо на людину, яка вже випускала щось для справжніх користувачів і помічає, коли кнопка стрибає на один піксель. Тестове завдання займає дві години, і ми за них платимо.

${howToApply.uk}`,
  },
  "QA engineer": {
    teaser: "Find what breaks **before our customers do**, and help us build so that less breaks.",
    text: `Half of your week you use the product as our customers do: in a hurry, on an old phone, with a name of four words. The other half you teach the machine to do it, with Playwright and TypeScript.

You ask "what if" more often than others like to hear it, and write reports that can be followed without asking back. You need not know our tools yet.

${howToApply.en}`,
  },
  "Product designer": {
    teaser: "Make the forms that nobody likes to fill in **the ones that nobody notices**.",
    text: `Leave requests, reviews, contracts: our screens are where work meets people. You will sit in on five talks with customers a month, draw, try it out the same week, and see it built within the next.

Show us one piece of work of which you are proud and one that went wrong. The contract is for a year, for four or five days a week.

${howToApply.en}`,
  },
  "Customer support specialist": {
    teaser: "The first voice that our customers hear. No experience needed, only patience.",
    text: `People write to us when they cannot find something, and it is mostly our fault. You help them by chat and phone, and tell the product team what should not have to be explained.

- shifts between 8:00 and 20:00, known a month ahead
- four weeks of training before you answer alone
- half of our product managers have begun in this team

You write friendly, clear English or Polish. Everything else we teach you.

${howToApply.en}`,
  },
  "Data analyst": {
    teaser: "Tell us **what our customers really do**, also when we would rather not know.",
    text: `You will answer questions such as "Who stops using us, and when did it begin?" with SQL, a notebook and plain words. You join six analysts; Viktor, who has built our reports, shows you where everything lies.

You know how to count, and when a number proves nothing. You can explain both to somebody from sales.

${howToApply.en}`,
  },
  "Junior frontend engineer": {
    teaser: "Six months, **one mentor**, and your own work in front of customers from the second week.",
    text: `This is a paid internship for somebody who has learned the basics of HTML, CSS and JavaScript, at a university, in a course or alone at night. You work in the web team with a mentor who has time for you: that is half of Yana's job for these months.

Seven of the last nine interns have stayed. Show us something that you have built, however small.

${howToApply.en}`,
  },
};
