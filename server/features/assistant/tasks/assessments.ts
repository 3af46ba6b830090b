import type { Task } from "../task.ts";

/** Forms, evaluations, tests and reports. */
export const assessments: Task[] = [
  {
    patterns: ["add form ?question ?employee", "change form ?question", "add question form"],
    en: [
      "How do I make a form or a survey?",
      "Open “Forms” in the menu and press the plus beside “List”. “Add field” adds its questions. With “Anonymous form” nobody sees who has answered.",
    ],
    ua: [
      "Як створити опитування?",
      "Відкрийте «Опитування» в меню й натисніть плюс біля «Список». «Додати запитання» додає запитання. З «Анонімне опитування» ніхто не бачить, хто відповів.",
    ],
    ru: [
      "Как создать опрос?",
      "Откройте «Опросы» в меню и нажмите плюс рядом с «Список». «Добавить вопрос» добавляет вопросы. С «Анонимный опрос» никто не видит, кто ответил.",
    ],
  },
  {
    patterns: ["send form ?employee ?candidate ?letter", "add form candidate"],
    en: [
      "How do I send a form to people?",
      "Open “Forms”, “List”, then the menu of the form, and press “Assign form”. Everybody gets a link and needs no account.",
    ],
    ua: [
      "Як надіслати опитування людям?",
      "Відкрийте «Опитування», «Список», меню опитування, і натисніть «Призначити опитування». Кожен отримає посилання, акаунт не потрібен.",
    ],
    ru: [
      "Как отправить опрос людям?",
      "Откройте «Опросы», «Список», меню опроса, и нажмите «Назначить опрос». Каждый получит ссылку, аккаунт не нужен.",
    ],
  },
  {
    patterns: ["result form ?see ?employee ?candidate ?mine"],
    en: ["Where are the answers to a form?", "Open “Forms”, “Results”."],
    ua: ["Де відповіді на опитування?", "Відкрийте «Опитування», «Результати»."],
    ru: ["Где ответы на опрос?", "Откройте «Опросы», «Результаты»."],
  },
  {
    patterns: ["evaluation ?add ?employee ?candidate ?form ?send ?rate ?give", "rate employee ?evaluation", "rate candidate ?evaluation"],
    en: [
      "How do I evaluate an employee?",
      "Open “Forms”, “Evaluations”, and put one together of forms for those who are to answer. Then press “Assign” in its menu and choose whom it is about.",
    ],
    ua: [
      "Як оцінити співробітника?",
      "Відкрийте «Опитування», «Оцінювання» й складіть його з опитувань для тих, хто відповідатиме. Потім натисніть «Призначити» в його меню й оберіть, кого оцінюють.",
    ],
    ru: [
      "Как оценить сотрудника?",
      "Откройте «Опросы», «Оценивание» и составьте оценку из опросов для тех, кто будет отвечать. Затем нажмите «Назначить» в ее меню и выберите, кого оценивают.",
    ],
  },
  {
    patterns: ["result evaluation ?see ?employee ?candidate"],
    en: ["Where is the result of an evaluation?", "Open “Forms”, “Evaluation results”: it is there once everybody has answered."],
    ua: ["Де результат оцінювання?", "Відкрийте «Опитування», «Результати оцінювання»: він з’явиться, коли відповіли всі."],
    ru: ["Где результат оценки?", "Откройте «Опросы», «Результаты оценивания»: он появится, когда ответили все."],
  },
  {
    patterns: ["add test ?question", "change test ?question", "add question ?test", "change question ?test"],
    en: [
      "How do I make a test?",
      "Open “Tests” in the menu, press the plus beside “Questions” for each question, and then the one beside “List” to put the test together.",
    ],
    ua: [
      "Як створити тест?",
      "Відкрийте «Тести» в меню, натисніть плюс біля «Запитання» для кожного запитання, а потім біля «Список», щоб скласти тест.",
    ],
    ru: [
      "Как создать тест?",
      "Откройте «Тесты» в меню, нажмите плюс рядом с «Вопросы» для каждого вопроса, а затем рядом с «Список», чтобы составить тест.",
    ],
  },
  {
    patterns: ["send test ?employee ?candidate ?letter", "add test candidate"],
    en: [
      "How do I send a test to somebody?",
      "Open “Tests”, “List”, then the menu of the test, and press “Assign test”. Everybody gets a link and needs no account. A test that is not active yet begins with “Activate” there.",
    ],
    ua: [
      "Як надіслати людині тест?",
      "Відкрийте «Тести», «Список», меню тесту, і натисніть «Призначити тест». Кожен отримає посилання, акаунт не потрібен. Неактивний тест спершу треба «Активувати» там же.",
    ],
    ru: [
      "Как отправить человеку тест?",
      "Откройте «Тесты», «Список», меню теста, и нажмите «Назначить тест». Каждый получит ссылку, аккаунт не нужен. Неактивный тест сначала нужно «Активировать» там же.",
    ],
  },
  {
    patterns: ["result test ?see ?employee ?candidate ?mine", "rate test ?result ?employee ?candidate"],
    en: [
      "Where are the results of tests?",
      "Open “Tests”, “Results”. Whoever judges open answers presses “Verify” in the menu of a result.",
    ],
    ua: [
      "Де результати тестів?",
      "Відкрийте «Тести», «Результати». Хто оцінює відкриті відповіді, натискає «Перевірити» в меню результату.",
    ],
    ru: [
      "Где результаты тестов?",
      "Откройте «Тесты», «Результаты». Кто оценивает открытые ответы, нажимает «Проверить» в меню результата.",
    ],
  },
  {
    patterns: ["order report ?employee ?candidate ?vacancy", "add report ?employee ?candidate ?vacancy ?hiring", "report ?see"],
    en: [
      "How do I order a report?",
      "Open “Analytics” in the menu and press the plus beside “Reports”. What it counts is put together once in “Schemas”. You hear when it is ready.",
    ],
    ua: [
      "Як замовити звіт?",
      "Відкрийте «Аналітика» в меню й натисніть плюс біля «Звіти». Що рахувати, складають один раз у «Схеми». Коли звіт буде готовий, прийде сповіщення.",
    ],
    ru: [
      "Как заказать отчет?",
      "Откройте «Аналитика» в меню и нажмите плюс рядом с «Отчеты». Что считать, составляют один раз в «Схемы». Когда отчет будет готов, придет уведомление.",
    ],
  },
  {
    patterns: ["repeat report ?add ?order ?send ?letter"],
    en: [
      "How does a report come every month?",
      "Open “Analytics”, press the plus beside “Reports”, and say under “Schedule” how often it is to come. To end this, select “Delete schedule” in the menu of one of these reports.",
    ],
    ua: [
      "Як отримувати звіт щомісяця?",
      "Відкрийте «Аналітика», натисніть плюс біля «Звіти» й укажіть у «Розклад», як часто він має надходити. Щоб припинити це, виберіть «Видалити розклад» у меню одного з таких звітів.",
    ],
    ru: [
      "Как получать отчет каждый месяц?",
      "Откройте «Аналитика», нажмите плюс рядом с «Отчеты» и укажите в «Расписание», как часто он должен приходить. Чтобы прекратить это, выберите «Удалить расписание» в меню одного из таких отчетов.",
    ],
  },
];
