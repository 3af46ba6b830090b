import type { Task } from "../task.ts";

/** Employees, groups and inventory. */
export const people: Task[] = [
  {
    patterns: ["add employee ?position ?department ?office ?company"],
    en: [
      "How do I add an employee?",
      "Press the plus beside “Employees” in the menu. Fill in the name and the fields marked with a star, then press “Create”.",
    ],
    ua: [
      "Як додати співробітника?",
      "Натисніть плюс біля «Співробітники» в меню. Заповніть ім’я та поля із зірочкою, потім натисніть «Створити».",
    ],
    ru: [
      "Как добавить сотрудника?",
      "Нажмите плюс рядом с «Сотрудники» в меню. Заполните имя и поля со звездочкой, затем нажмите «Создать».",
    ],
  },
  {
    patterns: ["invite ?employee ?company ?send ?letter ?restore ?add"],
    en: [
      "How do I invite a colleague?",
      "Open “Employees”, press “Invite employee” above the list and type the address. The colleague gets a letter with a link, and chooses a password there. Whoever is in the list already is invited by “Invite” in their menu.",
    ],
    ua: [
      "Як запросити колегу?",
      "Відкрийте «Співробітники», натисніть «Запросити співробітника» над списком і введіть адресу. Колега отримає лист із посиланням і сам обере пароль. Того, хто вже є в списку, запрошує «Запросити» в його меню.",
    ],
    ru: [
      "Как пригласить коллегу?",
      "Откройте «Сотрудники», нажмите «Пригласить сотрудника» над списком и введите адрес. Коллега получит письмо со ссылкой и сам выберет пароль. Того, кто уже есть в списке, приглашает «Пригласить» в его меню.",
    ],
  },
  {
    patterns: ["cancel invite ?employee", "delete invite ?employee"],
    en: ["How do I cancel an invitation?", "Open “Employees”, then the menu of the invited person, and press “Cancel invitation”."],
    ua: ["Як скасувати запрошення?", "Відкрийте «Співробітники», меню запрошеної людини й натисніть «Скасувати запрошення»."],
    ru: ["Как отменить приглашение?", "Откройте «Сотрудники», меню приглашенного человека и нажмите «Отменить приглашение»."],
  },
  {
    patterns: [
      "change employee ?position ?department ?office ?salary ?name ?field",
      "move employee ?position ?department ?office",
      "change position ?employee",
      "change salary ?employee",
      "add salary employee",
    ],
    en: [
      "How do I change an employee's data?",
      "Open “Employees”, then the person's menu, and press “Edit”. Position, department, office and salary stand there too.",
    ],
    ua: [
      "Як змінити дані співробітника?",
      "Відкрийте «Співробітники», меню людини й натисніть «Редагувати». Посада, відділ, офіс і зарплата теж там.",
    ],
    ru: [
      "Как изменить данные сотрудника?",
      "Откройте «Сотрудники», меню человека и нажмите «Редактировать». Должность, отдел, офис и зарплата тоже там.",
    ],
  },
  {
    patterns: ["dismiss ?employee ?close ?right ?today ?company", "close employee ?right"],
    en: [
      "How do I dismiss somebody?",
      "Open “Employees”, then the person's menu, and press “Dismiss”. You name the last day; the account is closed when it is over.",
    ],
    ua: [
      "Як звільнити людину?",
      "Відкрийте «Співробітники», меню людини й натисніть «Звільнити». Вкажіть останній день: після нього доступ закриється.",
    ],
    ru: [
      "Как уволить человека?",
      "Откройте «Сотрудники», меню человека и нажмите «Уволить». Укажите последний день: после него доступ закроется.",
    ],
  },
  {
    patterns: ["restore employee ?dismiss ?block ?archive", "restore dismiss"],
    en: [
      "How does a dismissed employee come back?",
      "Choose the status “Dismissed” in the filters of “Employees”, open the person's menu and press “Activate”.",
    ],
    ua: [
      "Як повернути звільненого співробітника?",
      "Оберіть у фільтрах «Співробітники» статус «Звільнений», відкрийте меню людини й натисніть «Активувати».",
    ],
    ru: [
      "Как вернуть уволенного сотрудника?",
      "Выберите в фильтрах «Сотрудники» статус «Уволен», откройте меню человека и нажмите «Активировать».",
    ],
  },
  {
    patterns: ["delete employee ?dismiss ?company"],
    en: [
      "How do I delete an employee?",
      "Open “Employees”, then the person's menu, and press “Delete”: that cannot be undone. For somebody who only leaves the company, “Dismiss” there keeps all that was written down.",
    ],
    ua: [
      "Як видалити співробітника?",
      "Відкрийте «Співробітники», меню людини й натисніть «Видалити»: повернути це не можна. Якщо людина просто йде з компанії, «Звільнити» там же збереже все записане.",
    ],
    ru: [
      "Как удалить сотрудника?",
      "Откройте «Сотрудники», меню человека и нажмите «Удалить»: вернуть это нельзя. Если человек просто уходит из компании, «Уволить» там же сохранит все записанное.",
    ],
  },
  {
    patterns: ["block employee ?right", "delete right employee", "restore right employee"],
    en: [
      "How do I block an employee?",
      "Open “Employees”, then the person's menu, and press “Block”. Nobody can sign in with that account until you press “Activate”.",
    ],
    ua: [
      "Як заблокувати співробітника?",
      "Відкрийте «Співробітники», меню людини й натисніть «Заблокувати». Увійти вона не зможе, доки ви не натиснете «Активувати».",
    ],
    ru: [
      "Как заблокировать сотрудника?",
      "Откройте «Сотрудники», меню человека и нажмите «Заблокировать». Войти он не сможет, пока вы не нажмете «Активировать».",
    ],
  },
  {
    patterns: ["password employee ?change ?add ?restore ?send ?forgot"],
    en: [
      "How do I set a password for a colleague?",
      "Open “Employees”, then the colleague's menu, and press “Change password”. You can type one or let it be made up and sent.",
    ],
    ua: [
      "Як задати пароль колезі?",
      "Відкрийте «Співробітники», меню колеги й натисніть «Змінити пароль». Можна ввести свій або дати системі вигадати й надіслати.",
    ],
    ru: [
      "Как задать пароль коллеге?",
      "Откройте «Сотрудники», меню коллеги и нажмите «Сменить пароль». Можно ввести свой или дать системе придумать и отправить.",
    ],
  },
  {
    patterns: ["map ?company ?department ?see ?employee"],
    en: [
      "What is the company map?",
      "It shows the departments with their heads and people. Open “Employees”, then the menu above the list, and press “Company Map”.",
    ],
    ua: [
      "Що таке карта компанії?",
      "Вона показує відділи з керівниками й людьми. Відкрийте «Співробітники», меню над списком, і натисніть «Карта компанії».",
    ],
    ru: [
      "Что такое карта компании?",
      "Она показывает отделы с руководителями и людьми. Откройте «Сотрудники», меню над списком, и нажмите «Карта компании».",
    ],
  },
  {
    patterns: ["birthday ?see ?who ?today ?employee ?dashboard"],
    en: ["Whose birthday is it?", "Put the widget “Employees: Birthdays” on a panel of your dashboard. Birthdays stand in “Calendar” too."],
    ua: ["У кого день народження?", "Додайте на панель дашборда віджет «Співробітники: дні народження». У «Календар» вони теж є."],
    ru: ["У кого день рождения?", "Добавьте на панель дашборда виджет «Сотрудники: дни рождения». В «Календарь» они тоже есть."],
  },
  {
    patterns: ["add group ?employee", "change group"],
    en: ["How do I make a group?", "Press the plus beside “Groups” in the menu. A group can have a news wall of its own."],
    ua: ["Як створити групу?", "Натисніть плюс біля «Групи» в меню. Група може мати власну стрічку новин."],
    ru: ["Как создать группу?", "Нажмите плюс рядом с «Группы» в меню. У группы может быть своя лента новостей."],
  },
  {
    patterns: ["delete group"],
    en: ["How do I delete a group?", "Open “Groups”, then the group's menu, and press “Delete”. Its people stay employees."],
    ua: ["Як видалити групу?", "Відкрийте «Групи», меню групи й натисніть «Видалити». Її люди лишаються співробітниками."],
    ru: ["Как удалить группу?", "Откройте «Группы», меню группы и нажмите «Удалить». Ее люди остаются сотрудниками."],
  },
  {
    patterns: ["add employee group", "invite group ?employee", "delete employee group"],
    en: [
      "How do I add people to a group?",
      "Open “Groups”, then the group's menu, “Add”, and choose “Add member” or “Add head”. On the group's page you can take people out again.",
    ],
    ua: [
      "Як додати людей до групи?",
      "Відкрийте «Групи», меню групи, «Додати», і оберіть «Додати учасника» або «Додати керівника». На сторінці групи людей можна й прибрати.",
    ],
    ru: [
      "Как добавить людей в группу?",
      "Откройте «Группы», меню группы, «Добавить», и выберите «Добавить участника» или «Добавить руководителя». На странице группы людей можно и убрать.",
    ],
  },
  {
    patterns: ["add thing ?company"],
    en: [
      "How do I enter a laptop or another thing?",
      "Open “Inventories” in the menu and press the plus beside “List”. What is worth knowing of it follows from its type.",
    ],
    ua: [
      "Як внести новий ноутбук?",
      "Відкрийте «Інвентар» в меню й натисніть плюс біля «Список». Що про річ варто знати, визначає її тип.",
    ],
    ru: [
      "Как внести новый ноутбук?",
      "Откройте «Инвентарь» в меню и нажмите плюс рядом с «Список». Что о вещи стоит знать, определяет ее тип.",
    ],
  },
  {
    patterns: ["give thing employee", "give thing"],
    en: [
      "How do I give somebody a laptop?",
      "Open “Inventories”, “List”, then the menu of a thing that nobody has. The entry after “Change state” opens “Assign employee”, where you choose who gets it. “Return” takes it back.",
    ],
    ua: [
      "Як видати людині ноутбук?",
      "Відкрийте «Інвентар», «Список», меню речі, натисніть «Видати» й оберіть співробітника. «Забрати» там же повертає її.",
    ],
    ru: [
      "Как выдать человеку ноутбук?",
      "Откройте «Инвентарь», «Список», меню вещи, нажмите «Выдать» и выберите сотрудника. «Забрать» там же возвращает ее.",
    ],
  },
  {
    patterns: ["restore thing ?employee ?give ?dismiss"],
    en: ["How does a thing come back?", "Open “Inventories”, “List”, then the menu of the thing, and press “Return”."],
    ua: ["Як повернути видану річ?", "Відкрийте «Інвентар», «Список», меню речі й натисніть «Забрати»."],
    ru: ["Как вернуть выданную вещь?", "Откройте «Инвентарь», «Список», меню вещи и нажмите «Забрать»."],
  },
  {
    patterns: ["see thing ?employee", "who give thing ?employee"],
    en: ["Who has which laptop?", "Open “Inventories”, “List”: each thing says who has it, and “History” in its menu who had it before."],
    ua: [
      "У кого який ноутбук?",
      "Відкрийте «Інвентар», «Список»: біля кожної речі видно, у кого вона, а «Історія» в її меню каже, хто мав її раніше.",
    ],
    ru: [
      "У кого какой ноутбук?",
      "Откройте «Инвентарь», «Список»: у каждой вещи видно, у кого она, а «История» в ее меню говорит, у кого она была раньше.",
    ],
  },
];
