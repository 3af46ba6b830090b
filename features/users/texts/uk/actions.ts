/**
 * Ukrainian texts for actions on an employee: the action menu, the choice of a dismissal reason,
 * the dialogs and the page of invitations. `actionParts` is spread among the components, while
 * `modals` and `invite` keep their names in the assembled texts. The three dismissal reasons
 * appear again in the job box of the profile texts, so a new wording belongs in both places.
 */
export const actionParts = {
  actionMenu: {
    title: {
      view: "Переглянути",
      changePassword: "Змінити пароль",
      invite: "Запросити",
      cancelInvitation: "Скасувати запрошення",
      active: "Активувати",
      block: "Заблокувати",
      dismiss: "Звільнити",
      inviteAgain: "Запросити ще раз",
      copyLink: "Копіювати посилання",
    },
  },
  dismissalTypeSelectField: {
    label: { dismissed: "Звільнення за рішенням компанії", resigned: "За власним бажанням", mutualAgreement: "За згодою сторін" },
    placeholder: "Виберіть причину звільнення",
  },
};

/**
 * Validation texts are stored by field and then by rule, and the same rule name can mean opposite
 * things. `less` under `dismissalDate` asks for a date after the hire date, while `less` under
 * `hireDate` rejects a date after today. In `dismiss`, `clearDate` cancels the whole dismissal,
 * and the alerts differ in time: `future` says that access ends the day after {{date}}, `success`
 * that it has already ended. `changePassword` has a second title and information text for
 * inviting. The numbered tag pair in `signedUp` encloses the link words and has to survive a
 * rewording.
 */
export const modals = {
  dismiss: {
    title: "Звільнити співробітника",
    buttons: { submit: "Підтвердити", cancel: "Скасувати" },
    form: {
      fieldLabel: { dismissalDate: "Виберіть дату звільнення", dismissalType: "Причина звільнення", dismissalComment: "Коментар" },
      fieldPlaceholder: { selectDate: "Виберіть дату" },
      fieldTitle: { clearDate: "Скасувати звільнення" },
      validation: {
        dismissalDate: {
          less: "Дата звільнення має бути пізнішою за дату прийняття на роботу",
          required: "Виберіть дату звільнення",
          invalid: "Неправильний формат дати",
        },
      },
    },
    alert: {
      dismissalDate: "Співробітника буде звільнено {{date}}. Ви можете змінити дату звільнення або скасувати його.",
      reject: "Звільнення співробітника скасовано",
      future:
        "Співробітника буде звільнено, дата звільнення: {{date}}. Наступного дня після неї співробітник втратить доступ до свого профілю в системі Vorkan.",
      success: "Співробітника звільнено, дата звільнення: {{date}}. Співробітник більше не має доступу до свого профілю в системі Vorkan.",
    },
  },
  active: {
    title: "Активувати співробітника",
    buttons: { submit: "Підтвердити", cancel: "Скасувати" },
    form: {
      fieldLabel: {
        hireDate: "Виберіть дату прийняття на роботу",
        newHire: "Почати новий найм",
        previousHire: "Продовжити попередній найм",
      },
      fieldPlaceholder: { selectDate: "Виберіть дату" },
      checkboxLabel: { isInvite: "Надіслати запрошення на електронну пошту" },
      validation: {
        hireDate: {
          less: "Дата прийняття на роботу не може бути пізнішою за сьогодні",
          required: "Виберіть дату прийняття на роботу",
          invalid: "Неправильний формат дати",
        },
      },
    },
  },
  changePassword: {
    title: "Змінити пароль",
    titleInvite: "Запросити співробітника",
    buttons: { submit: "Підтвердити", cancel: "Скасувати" },
    informText: {
      invite: "Під час запрошення буде створено новий пароль",
      changePassword: "Після зміни пароля співробітник отримає сповіщення на електронну пошту",
    },
  },
  invite: {
    title: "Запросити співробітника",
    button: { cancel: "Скасувати", invite: "Запросити" },
    buttons: { cancel: "Скасувати", submit: "Підтвердити" },
    inputLabel: { email: "Електронна пошта" },
    fieldLabel: { hireDate: "Дата прийняття на роботу" },
    fieldPlaceholder: { hireDate: "Виберіть дату прийняття на роботу" },
    alert: {
      sendInvitation: "Запрошення буде надіслано співробітнику на вказану електронну пошту.",
      signedUp: "Ця людина вже зареєструвалася. <0>Відкрити її сторінку</0>",
      noRole: "Новим співробітникам потрібна роль. Той, хто має доступ до ролей, може вибрати типову в налаштуваннях.",
    },
    validation: {
      role: { required: "Виберіть роль" },
      email: {
        required: "Введіть електронну пошту",
        valid: "Введіть правильну електронну пошту",
        max: "Введіть правильну електронну пошту",
      },
      hireDate: { required: "Виберіть дату прийняття на роботу", invalid: "Неправильний формат дати" },
    },
  },
  inviteDetails: {
    title: "Запрошення",
    iconTooltip: {
      email: "Електронна пошта",
      role: "Роль",
      invitedBy: "Хто запросив",
      invitationDate: "Дата запрошення",
      expiresDate: "Діє до",
    },
  },
};

/**
 * These texts belong to the page that lists invitations; the dialog for sending one has its own
 * under `modals.invite`. In the assembled texts this object is `pages.invite`, so the two don't
 * collide although both are called `invite`.
 */
export const invite = {
  title: "Запрошення",
  returnToTitle: "Назад до співробітників",
  columnTitle: { email: "Електронна пошта", role: "Роль", invited: "Запрошено" },
  tooltip: { reloadList: "Оновити список" },
};
