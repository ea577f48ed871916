-- The tables of the first players, with a row in each: as they were, whatever is changed since.
CREATE TABLE player (id INTEGER PRIMARY KEY, account_id INTEGER NOT NULL UNIQUE, view_id INTEGER NOT NULL UNIQUE, session BLOB UNIQUE, created TEXT NOT NULL, last_login TEXT NOT NULL, last_sign TEXT NOT NULL, online_status INTEGER NOT NULL, news_read TEXT NOT NULL, name TEXT NOT NULL, color_id TEXT NOT NULL, favorite TEXT NOT NULL, tutorial INTEGER NOT NULL, purchase_point INTEGER NOT NULL CHECK (purchase_point >= 0), free_point INTEGER NOT NULL CHECK (free_point >= 0), city INTEGER NOT NULL, village INTEGER NOT NULL, castle INTEGER NOT NULL, online_class_id TEXT NOT NULL, online_win INTEGER NOT NULL, online_lose INTEGER NOT NULL, online_win_total INTEGER NOT NULL, online_lose_total INTEGER NOT NULL, online_log TEXT NOT NULL, invasion_class_id TEXT NOT NULL, invasion_point INTEGER NOT NULL, opponents TEXT NOT NULL);
CREATE INDEX player_by_invasion_class ON player (invasion_class_id, id);
CREATE TABLE ug_card (ug_root_id INTEGER NOT NULL REFERENCES player (id), id INTEGER NOT NULL, mg_card_id TEXT NOT NULL, created TEXT NOT NULL, PRIMARY KEY (ug_root_id, id)) WITHOUT ROWID;
CREATE TABLE ug_deck (id INTEGER PRIMARY KEY, ug_root_id INTEGER NOT NULL REFERENCES player (id), number INTEGER NOT NULL, name TEXT NOT NULL, mg_card_ids TEXT NOT NULL, mg_card_id_general TEXT NOT NULL, mg_card_color_id TEXT NOT NULL, created TEXT NOT NULL, modified TEXT NOT NULL, UNIQUE (ug_root_id, number));
CREATE TABLE receipt (id TEXT PRIMARY KEY, player_id INTEGER NOT NULL REFERENCES player (id), koban INTEGER NOT NULL, created TEXT NOT NULL) WITHOUT ROWID;
CREATE TABLE mission_log (id INTEGER PRIMARY KEY, player_id INTEGER NOT NULL REFERENCES player (id), mission_id TEXT NOT NULL, date TEXT NOT NULL, end_date TEXT NOT NULL, limit_date TEXT NOT NULL, progress INTEGER NOT NULL, received INTEGER NOT NULL);
CREATE INDEX mission_log_by_player ON mission_log (player_id);
CREATE TABLE mission_progress (player_id INTEGER NOT NULL REFERENCES player (id), category_id TEXT NOT NULL, date TEXT NOT NULL, end_date TEXT NOT NULL, online_win INTEGER NOT NULL, invasion_win INTEGER NOT NULL, PRIMARY KEY (player_id, category_id)) WITHOUT ROWID;
CREATE TABLE campaign (ug_root_id INTEGER NOT NULL REFERENCES player (id), mg_campaign_id TEXT NOT NULL, created TEXT NOT NULL, point INTEGER NOT NULL, PRIMARY KEY (ug_root_id, mg_campaign_id)) WITHOUT ROWID;
CREATE TABLE campaign_progress (ug_root_id INTEGER NOT NULL REFERENCES player (id), mg_campaign_id TEXT NOT NULL, mg_campaign_progress_id TEXT NOT NULL, win_count INTEGER NOT NULL, lose_count INTEGER NOT NULL, draw_count INTEGER NOT NULL, PRIMARY KEY (ug_root_id, mg_campaign_id, mg_campaign_progress_id)) WITHOUT ROWID;
CREATE TABLE friend (player_id INTEGER NOT NULL REFERENCES player (id), friend_id INTEGER NOT NULL REFERENCES player (id), accepted INTEGER NOT NULL, favorite INTEGER NOT NULL, PRIMARY KEY (player_id, friend_id)) WITHOUT ROWID;
CREATE INDEX friend_by_friend ON friend (friend_id, accepted);
CREATE TABLE link (service TEXT NOT NULL, login TEXT NOT NULL, player_id INTEGER NOT NULL REFERENCES player (id), salt BLOB NOT NULL, password BLOB NOT NULL, PRIMARY KEY (service, login), UNIQUE (service, player_id)) WITHOUT ROWID;
CREATE TABLE transfer (token TEXT PRIMARY KEY, created TEXT NOT NULL, player_id INTEGER REFERENCES player (id), found_id INTEGER REFERENCES player (id)) WITHOUT ROWID;

INSERT INTO player VALUES (1, 11, 111, NULL, '2026-05-06 12:00:00', '2026-05-06 12:00:00', '2026-05-06 12:00:00', 0, '2026-05-06 12:00:00', '武蔵', '4655568205447757321', 'GU-01', 6, 0, 800, 1, 2, 3, '1', 4, 5, 6, 7, '12', '1', 100, '2/1');
INSERT INTO player VALUES (2, 22, 222, NULL, '2026-05-06 12:00:00', '2026-05-06 12:00:00', '2026-05-06 12:00:00', 0, '2026-05-06 12:00:00', '小次郎', '4655568205447757321', '', 1, 0, 0, 0, 0, 0, '1', 0, 0, 0, 0, '', '1', 0, '');
INSERT INTO ug_card VALUES (1, 1, '1', '2026-05-06 12:00:00');
INSERT INTO ug_deck VALUES (1, 1, 1, '一番槍', '1', '1', '4655568205447757321', '2026-05-06 12:00:00', '2026-05-06 12:00:00');
INSERT INTO receipt VALUES ('1', 1, 800, '2026-05-06 12:00:00');
INSERT INTO mission_log VALUES (1, 1, '60', '2026-05-06', '2026-05-07', '2026-05-08', 1, 0);
INSERT INTO mission_progress VALUES (1, '1', '2026-05-06', '2026-05-07', 1, 1);
INSERT INTO campaign VALUES (1, '1', '2026-05-06 12:00:00', 10);
INSERT INTO campaign_progress VALUES (1, '1', '1', 1, 0, 0);
INSERT INTO friend VALUES (1, 2, 1, 0);
INSERT INTO link VALUES ('mail', 'musashi', 1, x'01', x'02');
INSERT INTO transfer VALUES ('1', '2026-05-06 12:00:00', 1, NULL);

PRAGMA user_version = 1;
