/**
 * Russian wording for acting on an employee: the menu, dismissal types, dialogs and invitations
 * list. Its keys mirror the English file one for one, since the same lookup serves both languages.
 * As there, the three exports land in different branches: `actionParts` inside `components`,
 * `modals` at the top level and `invite` inside `pages`. The keys under `label` name dismissal
 * types and are not words to translate.
 */
export const actionParts = {
  actionMenu: {
    title: {
      view: "Посмотреть",
      changePassword: "Сменить пароль",
      invite: "Пригласить",
      cancelInvitation: "Отменить приглашение",
      active: "Активировать",
      block: "Заблокировать",
      dismiss: "Уволить",
      inviteAgain: "Пригласить еще раз",
      copyLink: "Копировать ссылку",
    },
  },
  dismissalTypeSelectField: {
    label: { dismissed: "Увольнение по решению компании", resigned: "По собственному желанию", mutualAgreement: "По соглашению сторон" },
    placeholder: "Выберите причину увольнения",
  },
};

/**
 * `{{date}}` appears in the alerts for a planned, a future and a completed dismissal, but not in
 * `reject`, which reports a cancelled one and needs no value. The sentences are built so that the
 * date can be dropped in without being declined, either straight after the verb or after a colon.
 * The `<0>` pair in `signedUp` must enclose the words that act as the link, wherever they fall in
 * the Russian sentence. For the email field, `valid` and `max` are separate keys with the same
 * words, so a change of wording usually concerns both.
 */
export const modals = {
  dismiss: {
    title: "Уволить сотрудника",
    buttons: { submit: "Подтвердить", cancel: "Отмена" },
    form: {
      fieldLabel: { dismissalDate: "Выберите дату увольнения", dismissalType: "Причина увольнения", dismissalComment: "Комментарий" },
      fieldPlaceholder: { selectDate: "Выберите дату" },
      fieldTitle: { clearDate: "Отменить увольнение" },
      validation: {
        dismissalDate: {
          less: "Дата увольнения должна быть позже даты приема на работу",
          required: "Выберите дату увольнения",
          invalid: "Неправильный формат даты",
        },
      },
    },
    alert: {
      dismissalDate: "Сотрудник будет уволен {{date}}. Вы можете изменить дату увольнения или отменить его.",
      reject: "Увольнение сотрудника отменено",
      future:
        "Сотрудник будет уволен, дата увольнения: {{date}}. На следующий день после нее сотрудник потеряет доступ к своему профилю в системе Vorkan.",
      success: "Сотрудник уволен, дата увольнения: {{date}}. У сотрудника больше нет доступа к своему профилю в системе Vorkan.",
    },
  },
  active: {
    title: "Активировать сотрудника",
    buttons: { submit: "Подтвердить", cancel: "Отмена" },
    form: {
      fieldLabel: { hireDate: "Выберите дату приема на работу", newHire: "Начать новый найм", previousHire: "Продолжить предыдущий найм" },
      fieldPlaceholder: { selectDate: "Выберите дату" },
      checkboxLabel: { isInvite: "Отправить приглашение на электронную почту" },
      validation: {
        hireDate: {
          less: "Дата приема на работу не может быть позже сегодняшней",
          required: "Выберите дату приема на работу",
          invalid: "Неправильный формат даты",
        },
      },
    },
  },
  changePassword: {
    title: "Сменить пароль",
    titleInvite: "Пригласить сотрудника",
    buttons: { submit: "Подтвердить", cancel: "Отмена" },
    informText: {
      invite: "При приглашении будет создан новый пароль",
      changePassword: "После изменения пароля сотрудник получит уведомление на электронную почту",
    },
  },
  invite: {
    title: "Пригласить сотрудника",
    button: { cancel: "Отмена", invite: "Пригласить" },
    buttons: { cancel: "Отмена", submit: "Подтвердить" },
    inputLabel: { email: "Электронная почта" },
    fieldLabel: { hireDate: "Дата приема на работу" },
    fieldPlaceholder: { hireDate: "Выберите дату приема на работу" },
    alert: {
      sendInvitation: "Приглашение будет отправлено сотруднику на указанную электронную почту.",
      signedUp: "Этот человек уже зарегистрировался. <0>Открыть его страницу</0>",
      noRole: "Новым сотрудникам нужна роль. Тот, у кого есть доступ к ролям, может выбрать роль по умолчанию в настройках.",
    },
    validation: {
      role: { required: "Выберите роль" },
      email: {
        required: "Введите электронную почту",
        valid: "Введите правильную электронную почту",
        max: "Введите правильную электронную почту",
      },
      hireDate: { required: "Выберите дату приема на работу", invalid: "Неправильный формат даты" },
    },
  },
  inviteDetails: {
    title: "Приглашение",
    iconTooltip: {
      email: "Электронная почта",
      role: "Роль",
      invitedBy: "Кто пригласил",
      invitationDate: "Дата приглашения",
      expiresDate: "Действует до",
    },
  },
};

/**
 * Becomes `pages.invite`. The column title `invited` is plural here because it heads a list, while
 * the success notice in the assembled texts uses the singular for one person.
 */
export const invite = {
  title: "Приглашения",
  returnToTitle: "Назад к сотрудникам",
  columnTitle: { email: "Электронная почта", role: "Роль", invited: "Приглашены" },
  tooltip: { reloadList: "Обновить список" },
};
