import type { Task } from "../task.ts";

/** Personal settings. */
export const personal: Task[] = [
  {
    patterns: ["password ?change ?mine ?forgot ?restore ?add ?profile", "forgot ?password ?restore ?mine"],
    en: [
      "How do I change my password?",
      "Press your name in the top bar, “Profile”, then “Settings” and “Password”. If you have forgotten it, press “Forgot password” on the sign-in page. The link in the letter lets you choose a new one.",
    ],
    ua: [
      "Як змінити свій пароль?",
      "Натисніть своє ім’я на верхній панелі, «Профіль», потім «Налаштування» і «Пароль». Якщо ви його забули, натисніть «Забули пароль» на сторінці входу: за посиланням із листа ви оберете новий.",
    ],
    ru: [
      "Как сменить свой пароль?",
      "Нажмите свое имя на верхней панели, «Профиль», затем «Настройки» и «Пароль». Если вы его забыли, нажмите «Забыли пароль» на странице входа: по ссылке из письма вы выберете новый.",
    ],
  },
  {
    patterns: ["language ?change ?add"],
    en: ["How do I change the language?", "Press “Change language” in the top bar and choose. The choice stays in this browser."],
    ua: ["Як змінити мову?", "Натисніть «Змінити мову» на верхній панелі та оберіть. Вибір запам’ятає цей браузер."],
    ru: ["Как сменить язык?", "Нажмите «Сменить язык» на верхней панели и выберите. Выбор запомнит этот браузер."],
  },
  {
    patterns: ["theme ?change ?add"],
    en: ["How do I switch to the dark theme?", "Press “Change theme” in the top bar and choose. It can also follow your device."],
    ua: ["Як увімкнути темну тему?", "Натисніть «Змінити тему» на верхній панелі та оберіть. Вона може й наслідувати ваш пристрій."],
    ru: ["Как включить темную тему?", "Нажмите «Сменить тему» на верхней панели и выберите. Она может и следовать за вашим устройством."],
  },
  {
    patterns: ["photo ?change ?add ?upload ?mine ?profile ?delete"],
    en: ["How do I change my photo?", "Press your name in the top bar, “Profile”, and “Change avatar” on your picture."],
    ua: ["Як змінити своє фото?", "Натисніть своє ім’я на верхній панелі, «Профіль», і «Змінити аватар» на своєму зображенні."],
    ru: ["Как сменить свое фото?", "Нажмите свое имя на верхней панели, «Профиль», и «Изменить аватар» на своем изображении."],
  },
  {
    patterns: ["change profile ?mine", "profile ?see ?mine"],
    en: ["How do I change my own data?", "Press your name in the top bar, “Profile”, and then “Edit profile”."],
    ua: ["Як змінити свої дані?", "Натисніть своє ім’я на верхній панелі, «Профіль», а потім «Редагувати профіль»."],
    ru: ["Как изменить свои данные?", "Нажмите свое имя на верхней панели, «Профиль», а затем «Редактировать профиль»."],
  },
  {
    patterns: ["notification ?change ?add ?turnOff ?letter ?order ?see ?send ?mine"],
    en: [
      "How do I choose my notifications?",
      "Open your profile, “Settings”, “Notifications”, and set the switches. What has come stands under “Notifications” in the top bar.",
    ],
    ua: [
      "Як обрати, про що мене сповіщати?",
      "Відкрийте свій профіль, «Налаштування», «Сповіщення», і виставте перемикачі. Те, що надійшло, є в «Сповіщення» на верхній панелі.",
    ],
    ru: [
      "Как выбрать, о чем меня уведомлять?",
      "Откройте свой профиль, «Настройки», «Уведомления», и выставьте переключатели. То, что пришло, есть в «Уведомления» на верхней панели.",
    ],
  },
  {
    patterns: ["test ?mine ?see", "take test ?mine ?see"],
    en: ["Where is the test that I have to take?", "Press your name in the top bar, “Profile”, then “Tests”, and “Start” beside the test."],
    ua: ["Де пройти мій тест?", "Натисніть своє ім’я на верхній панелі, «Профіль», потім «Тести» і «Почати» біля тесту."],
    ru: ["Где пройти мой тест?", "Нажмите свое имя на верхней панели, «Профиль», затем «Тесты» и «Начать» рядом с тестом."],
  },
  {
    patterns: ["form ?mine ?see", "take form ?mine ?see"],
    en: [
      "Where is the form that I have to fill in?",
      "Press your name in the top bar, “Profile”, then “Forms”, and “Start” beside the form.",
    ],
    ua: [
      "Де заповнити моє опитування?",
      "Натисніть своє ім’я на верхній панелі, «Профіль», потім «Опитування» і «Почати» біля опитування.",
    ],
    ru: ["Где заполнить мой опрос?", "Нажмите свое имя на верхней панели, «Профиль», затем «Опросы» и «Начать» рядом с опросом."],
  },
  {
    patterns: ["draft ?see ?mine ?restore ?delete"],
    en: ["Where are my drafts?", "They wait under “Drafts” in the menu until you sign out. “Save draft” in a form puts one there."],
    ua: ["Де мої чернетки?", "Вони чекають у «Чернетки» в меню, доки ви не вийдете. «Зберегти чернетку» у формі додає туди нову."],
    ru: ["Где мои черновики?", "Они ждут в «Черновики» в меню, пока вы не выйдете. «Сохранить черновик» в форме добавляет туда новый."],
  },
  {
    patterns: ["filter ?employee ?candidate ?vacancy ?add ?see"],
    en: ["How do I filter a list?", "Press the funnel above the list. All filters count together; “Reset” takes them back."],
    ua: ["Як відфільтрувати список?", "Натисніть лійку над списком. Усі фільтри діють разом, «Скинути» прибирає їх."],
    ru: ["Как отфильтровать список?", "Нажмите воронку над списком. Все фильтры действуют вместе, «Сбросить» убирает их."],
  },
  {
    patterns: ["search employee", "search candidate"],
    en: ["How do I find somebody?", "Press “Search” in the top bar and type three letters of the name, the phone number or the address."],
    ua: ["Як знайти людину?", "Натисніть «Пошук» на верхній панелі та введіть три літери імені, номер телефону або адресу."],
    ru: ["Как найти человека?", "Нажмите «Поиск» на верхней панели и введите три буквы имени, номер телефона или адрес."],
  },
  {
    patterns: ["dashboard ?add ?change ?delete ?mine"],
    en: [
      "How do I make a panel on the dashboard?",
      "Open “Dashboard” and press “Add panel” in the menu. Choose widgets, put them where you like and save. The menu also changes and deletes a panel.",
    ],
    ua: [
      "Як зробити панель на дашборді?",
      "Відкрийте «Дашборд» та натисніть «Додати панель» у меню. Оберіть віджети, розставте їх і збережіть. У меню панель можна й змінити чи видалити.",
    ],
    ru: [
      "Как сделать панель на дашборде?",
      "Откройте «Дашборд» и нажмите «Добавить панель» в меню. Выберите виджеты, расставьте их и сохраните. В меню панель можно и изменить или удалить.",
    ],
  },
];
