import type { Task } from "../task.ts";

/** Company settings, dictionaries, files, articles and news. */
export const company: Task[] = [
  {
    patterns: ["change company name", "change name ?company", "change company", "add company name"],
    en: [
      "How do I change the company's name or time zone?",
      "Open “Settings”, “Main”: name, time zone, currency and country stand there. Your own name and time zone are in your profile, under “Edit profile” and “Settings”.",
    ],
    ua: [
      "Як змінити назву чи часовий пояс компанії?",
      "Відкрийте «Налаштування», «Основні»: там назва, часовий пояс, валюта й країна. Ваші ім’я та часовий пояс є у вашому профілі: «Редагувати профіль» і «Налаштування».",
    ],
    ru: [
      "Как изменить название или часовой пояс компании?",
      "Откройте «Настройки», «Основные»: там название, часовой пояс, валюта и страна. Ваши имя и часовой пояс есть в вашем профиле: «Редактировать профиль» и «Настройки».",
    ],
  },
  {
    patterns: ["change address ?company ?name", "address company ?see"],
    en: ["How do I change the company's web address?", "The owner changes it in “Settings”, “Subdomain”."],
    ua: ["Як змінити піддомен компанії?", "Його змінює власник у «Налаштування», «Піддомен»."],
    ru: ["Как изменить поддомен компании?", "Его меняет владелец в «Настройки», «Поддомен»."],
  },
  {
    patterns: ["owner ?change ?company ?give ?move ?send ?add ?see ?right"],
    en: ["How does a company get another owner?", "The owner chooses the new one in “Settings”, “Owner”."],
    ua: ["Як передати компанію іншому власнику?", "Теперішній власник обирає нового в «Налаштування», «Власник»."],
    ru: ["Как передать компанию другому владельцу?", "Нынешний владелец выбирает нового в «Настройки», «Владелец»."],
  },
  {
    patterns: ["delete demo ?company"],
    en: ["How do I remove the demo data?", "The owner presses “Delete demo data” in the top bar. The company is empty then."],
    ua: ["Як видалити демодані?", "Власник натискає «Видалити демодані» на верхній панелі. Після цього компанія порожня."],
    ru: ["Как удалить демоданные?", "Владелец нажимает «Удалить демоданные» на верхней панели. После этого компания пуста."],
  },
  {
    patterns: [
      "change right ?role ?see",
      "add role ?right",
      "right role ?see ?change",
      "salary see ?right ?employee ?candidate ?role",
      "change role ?see",
      "right see ?employee",
    ],
    en: [
      "How do I change what a role may see and do?",
      "Open “Registry”, “Roles”, and the role. Each right has a switch there, also that to see salaries.",
    ],
    ua: [
      "Як змінити, що бачить і може роль?",
      "Відкрийте «Довідники», «Ролі» та потрібну роль. У кожного права там є перемикач, і в права бачити зарплати теж.",
    ],
    ru: [
      "Как изменить, что видит и может роль?",
      "Откройте «Справочники», «Роли» и нужную роль. У каждого права там есть переключатель, и у права видеть зарплаты тоже.",
    ],
  },
  {
    patterns: ["role employee ?give ?change ?add ?send ?right ?move", "give right ?employee ?role", "add right ?employee", "give role"],
    en: [
      "How do I give somebody another role, such as administrator?",
      "Open “Employees”, then the person's menu, press “Edit”, and choose another “Role”.",
    ],
    ua: [
      "Як дати людині іншу роль, наприклад адміністратора?",
      "Відкрийте «Співробітники», меню людини, натисніть «Редагувати» й оберіть іншу «Роль».",
    ],
    ru: [
      "Как дать человеку другую роль, например администратора?",
      "Откройте «Сотрудники», меню человека, нажмите «Редактировать» и выберите другую «Роль».",
    ],
  },
  {
    patterns: ["add field ?employee ?candidate", "change field"],
    en: [
      "How do I add an own field?",
      "Open “Registry”, “Custom fields”. Make a group for employees or candidates and add its fields; they stand in the forms at once.",
    ],
    ua: [
      "Як додати власне поле?",
      "Відкрийте «Довідники», «Додаткові поля». Створіть групу для співробітників або кандидатів і додайте поля: у формах вони з’являться одразу.",
    ],
    ru: [
      "Как добавить свое поле?",
      "Откройте «Справочники», «Дополнительные поля». Создайте группу для сотрудников или кандидатов и добавьте поля: в формах они появятся сразу.",
    ],
  },
  ...(
    [
      ["department", "Departments", "department", "Відділи", "відділ", "Отделы", "отдел"],
      ["office", "Offices", "office", "Офіси", "офіс", "Офисы", "офис"],
      ["position", "Positions", "position", "Посади", "посаду", "Должности", "должность"],
      ["skill", "Skills", "skill", "Навички", "навичку", "Навыки", "навык"],
      ["tag", "Tags", "tag", "Теги", "тег", "Теги", "тег"],
      ["timetable", "Timetables", "timetable", "Робочі графіки", "робочий графік", "Рабочие графики", "рабочий график"],
    ] as const
  ).map(([subject, enPage, en, uaPage, ua, ruPage, ru]): Task => ({
    // "change position" is about the position of an employee.
    patterns: [`add ${subject} ?company`, `delete ${subject}`, ...(subject === "position" ? [] : [`change ${subject}`])],
    en: [
      `How do I add a ${en}?`.replace("a office", "an office"),
      `Open “Registry”, “${enPage}”, and press the plus. The menu there changes and deletes.`,
    ],
    ua: [`Як додати ${ua}?`, `Відкрийте «Довідники», «${uaPage}» та натисніть плюс. Змінити й видалити можна в меню там само.`],
    ru: [`Как добавить ${ru}?`, `Откройте «Справочники», «${ruPage}» и нажмите плюс. Изменить и удалить можно в меню там же.`],
  })),
  {
    patterns: ["upload file ?employee ?candidate", "add file ?employee ?candidate ?folder"],
    en: ["How do I upload a file?", "Open “Files” and drop it there, or attach it in the form of a person."],
    ua: ["Як завантажити файл?", "Відкрийте «Файли» та перетягніть файл туди або прикріпіть його у формі людини."],
    ru: ["Как загрузить файл?", "Откройте «Файлы» и перетащите файл туда или прикрепите его в форме человека."],
  },
  {
    patterns: ["restore file ?delete", "see delete file"],
    en: ["How do I get a deleted file back?", "Open “Files”, “Trash”, and press “Restore” in the menu of the file."],
    ua: ["Як повернути видалений файл?", "Відкрийте «Файли», «Кошик» і натисніть «Відновити» в меню файлу."],
    ru: ["Как вернуть удаленный файл?", "Откройте «Файлы», «Корзина» и нажмите «Восстановить» в меню файла."],
  },
  {
    patterns: ["delete file ?employee ?candidate ?folder"],
    en: [
      "How do I delete a file?",
      "Open “Files” and press “Move to trash” in the menu of the file. It can be restored from there for a while.",
    ],
    ua: [
      "Як видалити файл?",
      "Відкрийте «Файли» й натисніть «Перемістити в кошик» у меню файлу. Звідти його ще якийсь час можна повернути.",
    ],
    ru: [
      "Как удалить файл?",
      "Откройте «Файлы» и нажмите «Переместить в корзину» в меню файла. Оттуда его еще какое-то время можно вернуть.",
    ],
  },
  {
    patterns: ["add folder ?file"],
    en: ["How do I make a folder?", "Open “Files” and press “Add folder” above the list."],
    ua: ["Як створити папку?", "Відкрийте «Файли» та натисніть «Додати папку» над списком."],
    ru: ["Как создать папку?", "Откройте «Файлы» и нажмите «Добавить папку» над списком."],
  },
  {
    patterns: ["add article", "write article", "change article"],
    en: [
      "How do I write an article?",
      "Press the plus beside “Knowledge” in the menu. Type a slash in the text to choose a heading, a list, a table or a picture.",
    ],
    ua: [
      "Як написати статтю?",
      "Натисніть плюс біля «База знань» у меню. Введіть у тексті косу риску, щоб обрати заголовок, список, таблицю чи зображення.",
    ],
    ru: [
      "Как написать статью?",
      "Нажмите плюс рядом с «База знаний» в меню. Введите в тексте косую черту, чтобы выбрать заголовок, список, таблицу или картинку.",
    ],
  },
  {
    patterns: [
      "see article ?right ?employee ?mine",
      "right article ?change ?give ?employee",
      "send article ?employee ?department ?group ?position",
    ],
    en: [
      "Who can read an article?",
      "Everybody who may read the knowledge base, while “Public” is on. Press “Access” in the menu of its page to let in people, departments, positions or groups, or to keep them out.",
    ],
    ua: [
      "Хто бачить статтю?",
      "Усі, хто має доступ до бази знань, поки вона «Публічна». Натисніть «Доступ» у меню її сторінки, щоб відкрити чи закрити її для людей, відділів, посад або груп.",
    ],
    ru: [
      "Кто видит статью?",
      "Все, у кого есть доступ к базе знаний, пока она «Публичная». Нажмите «Доступ» в меню ее страницы, чтобы открыть или закрыть ее для людей, отделов, должностей или групп.",
    ],
  },
  {
    patterns: ["delete article"],
    en: ["How do I delete an article?", "Open it in “Knowledge” and press “Delete” in its menu. The articles below it go too."],
    ua: ["Як видалити статтю?", "Відкрийте її в «База знань» і натисніть «Видалити» в її меню. Вкладені статті теж зникнуть."],
    ru: ["Как удалить статью?", "Откройте ее в «База знаний» и нажмите «Удалить» в ее меню. Вложенные статьи тоже исчезнут."],
  },
  {
    patterns: ["post ?add ?write ?employee ?company ?send ?publish ?group ?change ?letter"],
    en: ["How do I tell news to everybody?", "Press the plus beside “News wall” in the menu. A group's own news are written on its page."],
    ua: ["Як повідомити всім новину?", "Натисніть плюс біля «Стрічка новин» у меню. Новини групи пишуть на її сторінці."],
    ru: ["Как сообщить всем новость?", "Нажмите плюс рядом с «Лента новостей» в меню. Новости группы пишут на ее странице."],
  },
  {
    patterns: ["comment ?add ?write ?employee ?candidate ?vacancy ?post ?see"],
    en: [
      "How do I comment on somebody?",
      "Open the page of the employee, candidate or vacancy and press “Comments”. A post has them below its text.",
    ],
    ua: [
      "Як додати коментар?",
      "Відкрийте сторінку співробітника, кандидата чи вакансії та натисніть «Коментарі». У новини вони під текстом.",
    ],
    ru: [
      "Как добавить комментарий?",
      "Откройте страницу сотрудника, кандидата или вакансии и нажмите «Комментарии». У новости они под текстом.",
    ],
  },
];
