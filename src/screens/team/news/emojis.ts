const emojis =
  '😀 😄 😂 😊 😍 😘 😎 🤔 😏 😴 😅 😭 😡 😱 🥳 👍 👎 👏 🙏 💪 👌 🤝 👋 ❤️ 💔 🔥 🎉 🎁 🍀 🚀 💰 💎 🏆 ⭐ ✅ ❌'.split(
    ' ',
  );

/** What can be given as a reaction. */
export const EmojiTable = emojis.map((emoji) => ({ emoji }));
