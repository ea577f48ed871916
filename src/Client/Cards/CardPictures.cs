/*
 * Builds no picture itself: each method hands a TextureLoader one of three group names and the
 * bundle_name from one of the card record's links, and returns the loader's task as it is. The
 * methods keep no state, so nothing here remembers an earlier load, and the waiting is left to the
 * caller.
 */
using Model;

namespace Cards;

/// <summary>The pictures that a card has, each under the name that its record links to.</summary>
public static class CardPictures
{
    private const string Card = "card", Thumbnails = "thumb_card", Icons = "icon_card";

    extension(MgCard card)
    {
        public Task<Image> GetTexture(TextureLoader textures) => textures.LoadTexture2D(Card, card.card_ms_asset_manager.bundle_name);
        /// <summary>The large illustration.</summary>
        public Task<Image> GetViewerTexture(TextureLoader textures) => textures.LoadTexture2D(Card, card.card_viewer_ms_asset_manager.bundle_name);
        public Task<Image> GetNameTexture(TextureLoader textures) => textures.LoadTexture2D(Card, card.card_name_ms_asset_manager.bundle_name);
        public Task<Image> GetFanTexture(TextureLoader textures) => textures.LoadTexture2D(Card, card.card_character_ms_asset_manager.bundle_name);
        public Task<Image> GetEffectTexture(TextureLoader textures) => textures.LoadTexture2D(Card, card.effect_name_ms_asset_manager.bundle_name);
        // True takes the card_cutin link, false the card_cutin_enemy link; the group is Card
        // either way.
        public Task<Image> GetCutinTexture(TextureLoader textures, bool left) =>
            textures.LoadTexture2D(Card, (left ? card.card_cutin_ms_asset_manager : card.card_cutin_enemy_ms_asset_manager).bundle_name);

        // Uses the same link as GetTexture but asks in Thumbnails, so one bundle name has to exist
        // in both groups; GetNameThumbnail and GetNameTexture are paired likewise.
        public Task<Image> GetSprite(TextureLoader textures) => textures.LoadTexture2D(Thumbnails, card.card_ms_asset_manager.bundle_name);
        public Task<Image> GetNameThumbnail(TextureLoader textures) => textures.LoadTexture2D(Thumbnails, card.card_name_ms_asset_manager.bundle_name);
        public Task<Image> GetIconSprite(TextureLoader textures) => textures.LoadTexture2D(Icons, card.card_icon_ms_asset_manager.bundle_name);
    }
}
